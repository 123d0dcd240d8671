import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { InspSheet } from '../../host';
import type { Inspection } from '../../records';
import { numberOf } from '../names';
import type { SampleRow } from './records';

const TONES: Partial<Record<string, string>> = { passed: 'done', failed: 'late', na: 'mut' };

/** Why a piece is a sample. */
export const reasonOf = (cls?: string | null) => wt(`in.smp_c_${cls}`) || cls || '';

type Props = {
  row: SampleRow;
  /** If the user may see it. */
  inspection?: Inspection;
  canStart: boolean;
  openSheet: (sheet: InspSheet) => void;
  onStarted: () => void;
  onRemove?: () => Promise<void>;
};

export function SamplePiece({ row, inspection, canStart, openSheet, onStarted, onRemove }: Props) {
  const { kind, id, label, prof, name, stage_name, kg, cls, insp } = row;
  // The list is newer: a result recorded from here comes with it.
  const status = inspection?.status ?? insp?.status ?? '';
  const preset = { kind, id, label, onCreated: onStarted };
  return (
    <View style={styles.row}>
      <PieceLine label={label} about={dotted(prof || name, stage_name, toNumber(kg) > 0 && `${numberText(kg)} kg`)} />
      <TrText style={WT.note}>
        {wt('in.smp_col_cls')}: {reasonOf(cls)}
      </TrText>
      <Row>
        <Tag
          text={insp ? dotted(numberOf(insp), wt(`in.st.${status}`)) : wt('in.smp_none')}
          tone={insp ? (TONES[status] ?? 'prog') : 'mut'}
        />
        {!!insp?.who && <TrText style={WT.note}>{insp.who}</TrText>}
      </Row>
      <Row style={styles.buttons}>
        {!insp && canStart && (
          <Button kind="pri" title={wt('in.smp_go')} onPress={() => openSheet({ sheet: 'part', preset })} />
        )}
        {status === 'open' && inspection?.can_do && (
          <Button kind="pri" title={wt('in.do')} onPress={() => openSheet({ sheet: 'do', inspection })} />
        )}
        {['passed', 'failed', 'na'].includes(status) && inspection && (
          <Button title={wt('in.report')} onPress={() => openSheet({ sheet: 'report', inspection })} />
        )}
        {onRemove && <Button kind="ghost" title={wt('in.smp_rm')} onPress={onRemove} />}
      </Row>
    </View>
  );
}

export const PieceLine = ({ label, about }: { label: string; about: string }) => (
  <TrText style={WT.text}>
    <TrText style={WT.bodyB}>{label}</TrText>
    {'  '}
    {about}
  </TrText>
);

const styles = StyleSheet.create({
  row: { gap: 4, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  buttons: { marginTop: 4 },
});
