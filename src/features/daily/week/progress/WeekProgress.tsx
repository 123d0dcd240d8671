import { StyleSheet, View } from 'react-native';
import { fmtD, fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { ReasonSheet } from '@/kit/ReasonSheet';
import { SegTabs } from '@/kit/SegTabs';
import { Tag } from '@/kit/Tag';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Gate } from '@/ui/Gate';
import type { DailyWeek } from '../records';
import { PartsTable } from './PartsTable';
import type { Progress } from './useProgress';

type Props = { pid: number; week: DailyWeek; progress: Progress };

/** How far the steps of the parts are, entered for one day of the week. */
export function WeekProgress({ pid, week: { mon, sun, today }, progress }: Props) {
  const { area, setArea, date, setDate, query, edits, canEdit, lowered, keep, send } = progress;
  const areas = (['shop', 'site'] as const).map(each => [each, wt(`common.${each}`)] as const);
  const notes = !date ? wt('day.future') : query.data && !canEdit ? wt('day.readonly') : '';
  return (
    <Panel
      flush
      title={wt('day.wp_t')}
      lead={!query.data || canEdit ? wt('day.wp_hint') : undefined}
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
              {canEdit && date !== today && <Tag tone="soon" text={wt('day.wp_past', { d: fmtDM(date) })} />}
            </View>
            <PartsTable area={area} list={list} edits={edits} canEdit={canEdit} />
          </>
        )}
      </Gate>
      {lowered > 0 && (
        <ReasonSheet
          of={`progress ${mon} ${pid} ${area}`}
          title={wt('day.wp_drop_t')}
          sub={fmtD(date)}
          label={wt('day.wp_drop_q', { n: lowered })}
          button={wt('day.wp_save')}
          isOptional
          most={200}
          onSend={async reason => {
            await send(reason);
            return {};
          }}
          onClose={keep}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ head: { gap: 8, paddingHorizontal: 16, paddingTop: 16 } });
