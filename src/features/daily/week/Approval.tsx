import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { recordName, shortHours } from '../day/dayForm';
import type { ApproveBody } from '../day/records';
import { crewIn } from './bulk/rules';
import { weekSpanText } from './names';
import type { DailyWeek } from './records';
import { type ApprovalRow, approvalRows, sumOf, type WeekRow } from './weekRows';

type Props = {
  pid: number;
  week: DailyWeek;
  query: DataQuery<DailyWeek>;
  /** Says that it is done. */
  tell: (text: string) => void;
};

/** `ticked` names lines. */
type Choice = { isUndo: boolean; ticked: string[] };

const keyOf = ({ area, site }: WeekRow) => `${area} ${site}`;

/** Of the crew that belongs there: hours that go from one to another leave the sum of a line as it was. */
const crewHours = (week: DailyWeek, { dates, ...place }: ApprovalRow) =>
  crewIn(week, place).map(({ worker_id }) => [
    worker_id,
    ...dates.map(date => toNumber(week.worked[worker_id]?.[date])),
  ]);

/** Approves the days of the week line by line, or takes that back. */
export function Approval({ pid, week, query, tell }: Props) {
  const [choice, setChoice] = useState<Choice | null>(null);
  const title = wt(choice?.isUndo ? 'day.undo' : 'day.approve');
  const rows = choice ? approvalRows(week, choice.isUndo) : [];

  function open(isUndo: boolean) {
    const left = approvalRows(week, isUndo).filter(({ dates }) => dates.length);
    if (!left.length)
      return say(wt(isUndo ? 'day.undo' : 'day.approve'), wt(isUndo ? 'day.ap_none_undo' : 'day.ap_none'));
    const isOwn = ({ site }: ApprovalRow) => !site || !week.my_site || site === week.my_site;
    setChoice({ isUndo, ticked: isUndo ? [] : left.filter(isOwn).map(keyOf) });
  }

  async function send({ isUndo, ticked }: Choice) {
    const chosen = rows.filter(row => row.dates.length && ticked.includes(keyOf(row)));
    if (!chosen.length) throw new Error(wt('day.ap_pick'));
    const sendRows = async (left: readonly string[]) => {
      for (const { dates, area, site } of chosen.filter(row => left.includes(keyOf(row)))) {
        const body: ApproveBody = { dates, rows: [{ area, site }], undo: isUndo };
        await api(`/api/daily.php?a=approve&pid=${pid}`, body);
      }
    };
    await asSeen({
      shown: week,
      look: query.look,
      read(now) {
        const dates = new Map(approvalRows(now, isUndo).map(row => [keyOf(row), row.dates]));
        const left = chosen.map(row => [keyOf(row), dates.get(keyOf(row)) ?? []]);
        const people = chosen.map(row => crewHours(now, row));
        return { ...Object.fromEntries(left), hours: chosen.map(row => sumOf(now, row)), people };
      },
      wanted: Object.fromEntries(chosen.map(row => [keyOf(row), []])),
      // Some lines may have got through.
      send: left => query.change(() => sendRows(left)).catch(error => query.reload().then(() => Promise.reject(error))),
    });
    tell(wt('common.saved'));
    // By now he may have opened the sheet again.
    setChoice(now => (now === choice ? null : now));
  }

  return (
    <>
      <Row>
        <Button icon="check" title={wt('day.approve')} onPress={() => open(false)} />
        <Button kind="ghost" title={wt('day.undo')} onPress={() => open(true)} />
      </Row>
      {choice && (
        <Sheet
          visible
          title={title}
          sub={weekSpanText(week)}
          onClose={() => setChoice(null)}
          actions={[{ label: title, primary: true, onPress: () => send(choice) }]}
        >
          <TrText style={WT.body}>{wt(choice.isUndo ? 'day.ap_q_undo' : 'day.ap_q')}</TrText>
          {rows.map(row => {
            const { dates, hours } = row;
            const state = wt(choice.isUndo ? 'day.ap_n_ok' : 'day.ap_n_open', { n: dates.length });
            const key = keyOf(row);
            const others = choice.ticked.filter(each => each !== key);
            return (
              <Check
                key={key}
                label={recordName(row)}
                sub={dotted(`${shortHours(hours)} ${wt('day.h')}`, dates.length ? state : wt('day.ap_all_ok'))}
                value={choice.ticked.includes(key)}
                disabled={!dates.length}
                onChange={isOn => setChoice({ ...choice, ticked: isOn ? [...others, key] : others })}
              />
            );
          })}
        </Sheet>
      )}
    </>
  );
}
