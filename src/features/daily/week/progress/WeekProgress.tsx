import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dm, dt } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { Tag } from '@/kit/Tag';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Gate } from '@/ui/Gate';
import type { DailyWeek } from '../records';
import { PartsTable } from './PartsTable';
import type { Progress } from './useProgress';

type Props = { week: DailyWeek; progress: Progress };

/** How far the steps of the parts are, entered for one day of the week. */
export function WeekProgress({ week: { mon, sun, today }, progress }: Props) {
  const { area, setArea, date, setDate, query, edits, canEdit, lowered } = progress;
  const areas = (['shop', 'site'] as const).map(each => [each, wt(`common.${each}`)] as const);
  const notes = !date ? wt('day.future') : query.data && !canEdit ? wt('day.readonly') : '';
  return (
    <Panel
      flush
      title={wt('day.wp_t')}
      lead={wt('day.wp_hint')}
      extra={<SegTabs sm value={area} options={areas} onChange={setArea} />}
    >
      <Gate q={query}>
        {list => (
          <>
            <View style={styles.head}>
              {notes !== '' && <NoteBox>{notes}</NoteBox>}
              {canEdit && (
                <DateField
                  label={wt('day.wp_date')}
                  value={date}
                  min={mon}
                  max={[sun, today].sort()[0]}
                  onChange={setDate}
                />
              )}
              {canEdit && date !== today && <Tag tone="soon" text={wt('day.wp_past', { d: dm(date) })} />}
            </View>
            <PartsTable area={area} list={list} edits={edits} canEdit={canEdit} />
          </>
        )}
      </Gate>
      {lowered > 0 && <ReasonSheet {...progress} />}
    </Panel>
  );
}

/** Asks why something goes back. */
function ReasonSheet({ date, lowered, keep, send }: Progress) {
  const [reason, setReason] = useState('');
  return (
    <Sheet
      visible
      title={wt('day.wp_drop_t')}
      sub={dt(date)}
      onClose={keep}
      actions={[{ label: wt('day.wp_save'), primary: true, onPress: () => send(reason) }]}
    >
      <TextField label={wt('day.wp_drop_q', { n: lowered })} value={reason} maxLength={200} onChangeText={setReason} />
    </Sheet>
  );
}

const styles = StyleSheet.create({ head: { gap: 8, paddingHorizontal: 16, paddingTop: 16 } });
