import { useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { hh } from '../day/dayForm';
import type { ApproveBody } from '../day/records';
import { rowName, weekText } from './names';
import type { DailyWeek } from './records';
import { type ApprovalRow, approvalRows } from './weekRows';

type Props = {
  pid: number;
  week: DailyWeek;
  query: DataQuery<DailyWeek>;
  /** Says that it is done. */
  tell: (text: string) => void;
};

type Choice = { isUndo: boolean; rows: ApprovalRow[]; ticked: ApprovalRow[] };

/** Approves the days of the week line by line, or takes that back. */
export function Approval({ pid, week, query, tell }: Props) {
  const [choice, setChoice] = useState<Choice | null>(null);
  const title = wt(choice?.isUndo ? 'day.undo' : 'day.approve');

  function open(isUndo: boolean) {
    const rows = approvalRows(week, isUndo);
    const left = rows.filter(({ dates }) => dates.length);
    if (!left.length)
      return say(wt(isUndo ? 'day.undo' : 'day.approve'), wt(isUndo ? 'day.ap_none_undo' : 'day.ap_none'));
    const isOwn = ({ site }: ApprovalRow) => !site || !week.my_site || site === week.my_site;
    setChoice({ isUndo, rows, ticked: isUndo ? [] : left.filter(isOwn) });
  }

  async function send({ isUndo, rows, ticked }: Choice) {
    if (!ticked.length) throw new Error(wt('day.ap_pick'));
    const sending = query.change(async () => {
      for (const { dates, area, site } of rows.filter(row => ticked.includes(row))) {
        const body: ApproveBody = { dates, rows: [{ area, site }], undo: isUndo };
        await api(`/api/daily.php?a=approve&pid=${pid}`, body);
      }
    });
    // Some lines may have got through.
    await sending.catch(error => query.reload().then(() => Promise.reject(error)));
    tell(wt('common.saved'));
    // By now he may have opened the sheet again.
    setChoice(now => (now?.rows === rows ? null : now));
  }

  return (
    <>
      <Row>
        <Button kind="pri" icon="check" title={wt('day.approve')} onPress={() => open(false)} />
        <Button kind="ghost" title={wt('day.undo')} onPress={() => open(true)} />
      </Row>
      {choice && (
        <Sheet
          visible
          title={title}
          sub={weekText(week)}
          onClose={() => setChoice(null)}
          actions={[{ label: title, primary: true, onPress: () => send(choice) }]}
        >
          <TrText style={WT.body}>{wt(choice.isUndo ? 'day.ap_q_undo' : 'day.ap_q')}</TrText>
          {choice.rows.map(row => {
            const { area, site, dates, hours } = row;
            const state = wt(choice.isUndo ? 'day.ap_n_ok' : 'day.ap_n_open', { n: dates.length });
            const others = choice.ticked.filter(each => each !== row);
            return (
              <Check
                key={area + site}
                label={rowName(row)}
                sub={dotted(`${hh(hours)} ${wt('day.h')}`, dates.length ? state : wt('day.ap_all_ok'))}
                value={choice.ticked.includes(row)}
                disabled={!dates.length}
                onChange={isOn => setChoice({ ...choice, ticked: isOn ? [...others, row] : others })}
              />
            );
          })}
        </Sheet>
      )}
    </>
  );
}
