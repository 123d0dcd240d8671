import { StyleSheet } from 'react-native';
import { fmtDT } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { DayRecord } from './records';

type Props = { record: DayRecord; note: string; onChange: false | ((note: string) => void) };

export function NotePanel({ record: { day }, note, onChange }: Props) {
  const whose = day?.saved_for ? ` (${t('{name} adına', { name: day.saved_for })})` : '';
  return (
    <Panel bodyStyle={styles.body}>
      <TextField
        multiline
        label={wt('day.note')}
        value={note}
        editable={onChange !== false}
        onChangeText={onChange || undefined}
      />
      {day?.saved_by && (
        <TrText style={WT.cap}>
          {`${t('Son kaydeden: {by}', { by: day.saved_by })}${whose} · ${fmtDT(day.saved_at)}`}
        </TrText>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 8 } });
