import { fmtDM } from '@/core/dates';
import { messageOf } from '@/core/messageOf';
import { failureOf } from '@/core/server/failure';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { HeadDeeds } from '@/ui/places';
import { shortHours } from '../../day/dayForm';
import { previousWorkday } from '../timesheetModel';
import type { Sheet } from '../useTimesheet';
import { presentOn } from './assignment';

type Props = { sheet: Sheet; say: (text: string) => void };

/** Fills the selected day at once, and approves it. */
export function Actions({ sheet, say }: Props) {
  const { month, view, day: date, act } = sheet;
  const { can_approve, today, std_hours, days } = month;
  const isEmpty = !days[date] && !presentOn(month, date).length;
  const isApproved = days[date]?.status === 'approved';

  async function fill(name: 'fill8' | 'copy_prev', done: string) {
    const { n = 0 } = await act(name, { date }).catch(error => {
      if (failureOf(error).kind !== 'net') throw error;
      const way = t('Saatleri tek tek de yazabilirsiniz: telefonda saklanır, bağlantı gelince gönderilir.');
      throw new Error(`${messageOf(error)} ${way}`);
    });
    say(wt(done, { n }));
  }

  async function approve() {
    if (!isApproved) await sheet.asShown([date]);
    await act('approve', { dates: [date], undo: isApproved });
    say(wt('common.saved'));
  }

  const fills = sheet.isWritable(date) && (
    <>
      <Button title={wt('hg.pj_all8', { h: shortHours(std_hours) })} onPress={() => fill('fill8', 'hg.pj_all8_done')} />
      <Button
        title={wt('hg.pj_copy', { d: fmtDM(previousWorkday(date)) })}
        onPress={() => fill('copy_prev', 'hg.pj_copy_done')}
      />
    </>
  );
  return (
    <Row>
      {/* Where the page is about this day alone, they come before its people. */}
      {view === 'day' ? <HeadDeeds>{fills}</HeadDeeds> : fills}
      {can_approve && date <= today && !isEmpty && (
        <Button title={wt(isApproved ? 'hg.pj_unapprove' : 'hg.pj_approve')} onPress={approve} />
      )}
    </Row>
  );
}
