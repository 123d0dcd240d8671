import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { AlertBox } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../../day/dayForm';
import type { TimesheetMonth } from '../records';
import { areaText, elsewhereText, longDay, statusText } from '../texts';
import { hoursOf } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { Actions } from './Actions';
import { freeHours, presentOn } from './assignment';
import { Jobs } from './Jobs';
import { OutputList } from './OutputList';

type Props = { sheet: Sheet; say: (text: string) => void; onAssign: (type: string) => void };

/** Everything about the selected day. */
export const DayPanel = memo(function DayPanel({ sheet, say, onAssign }: Props) {
  const { month, day } = sheet;
  const elsewhere = elsewhereLines(month, day);
  const absences = (['sick', 'leave'] as const).flatMap(kind => {
    const names = month.team.filter(({ worker_id }) => month.absent[worker_id]?.[day] === kind).map(({ name }) => name);
    return names.length ? wt(`hg.d1_${kind}_l`, { l: names.join(', ') }) : [];
  });
  return (
    <Panel flush title={`${longDay(day)} · ${areaText(month.area)}`} lead={statusText(month, day)}>
      <Sec style={styles.part}>
        <Actions sheet={sheet} say={say} />
        {elsewhere.length > 0 && (
          <AlertBox title={wt('hg.pj_xday_t')}>{['', ...elsewhere, wt('hg.pj_xday_s')].join('\n')}</AlertBox>
        )}
        <TrText role="heading" style={[WT.h3, styles.jobs]}>
          {wt('hg.pj_jobs_t')}
        </TrText>
        <TrText style={WT.note}>{wt('hg.pj_jobs_s')}</TrText>
      </Sec>
      <Jobs sheet={sheet} onAssign={onAssign} />
      <Sec style={styles.part}>
        {!month.types.length && <TrText style={WT.text}>{wt('hg.pj_no_types')}</TrText>}
        <TrText style={WT.text}>{freeText(month, day)}</TrText>
        {absences.map(line => (
          <TrText key={line} style={WT.text}>
            {line}
          </TrText>
        ))}
      </Sec>
      <OutputList {...sheet} />
    </Panel>
  );
});

/** Who has hours on other projects too, and what they add up to. */
function elsewhereLines(month: TimesheetMonth, day: string): string[] {
  return month.team.flatMap(({ worker_id, person_id, name }) => {
    const entries = month.xhours[person_id ?? '']?.[day];
    if (!entries?.length) return [];
    const here = hoursOf(month, worker_id, day);
    const all = here + sum(entries, ([, hours]) => Number(hours));
    const total = here > 0 && wt('hg.pj_xday_here', { h: shortHours(here), t: shortHours(all) });
    return [`${name}: ${dotted(elsewhereText(entries), total)}`];
  });
}

/** Hours that have no kind of work yet. */
function freeText(month: TimesheetMonth, day: string): string {
  const present = presentOn(month, day);
  if (!present.length) return wt('hg.pj_no_hours');
  const free = present
    .map(({ worker_id, name }) => ({ name, hours: freeHours(month, worker_id, day) }))
    .filter(({ hours }) => hours);
  if (!free.length) return wt('hg.pj_all_assigned');
  const names = free.map(({ name, hours }) => `${name} ${shortHours(hours)}`).join(', ');
  return wt('hg.pj_free', { l: names, h: shortHours(sum(free, ({ hours }) => hours)) });
}

const styles = StyleSheet.create({ part: { gap: 8 }, jobs: { marginTop: 10 } });
