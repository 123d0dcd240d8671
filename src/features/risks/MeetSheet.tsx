import { today } from '@/core/dates';
import { say } from '@/core/dialogs';
import { sendOnce } from '@/core/offline/sendOnce';
import { wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { PeopleField } from '@/kit/PeopleField';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { timeCheck } from '@/shared/forms/calendar/when';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { RiskHost } from './host';
import type { Risk } from './records';
import { invited, nextWorkday } from './rules';

type Props = RiskHost & { risk: Risk; onClose: () => void };

/** Calls those together who can do something about a red risk. */
export function MeetSheet({ pid, data: register, send, risk, onClose }: Props) {
  const { id, no, title } = risk;
  const first = { date: nextWorkday(today()), time: '09:00', people: invited(register, risk) };
  const { values, edit, leave, save } = useDraft(`risk meeting ${pid} ${id}`, first, { proposed: true });

  async function create() {
    if (!values.date || values.date < today()) throw new Error(wt('risk.meet_date'));
    if (!values.people.length) throw new Error(wt('risk.meet_people_req'));
    timeCheck([[wt('risk.meet_time'), values.time]]);
    // The register doesn't show the meetings of a risk.
    const reply = await save(() => sendOnce(`risk meeting ${pid} ${id}`, () => send('meet', { id, ...values })));
    if (!reply) return;
    onClose();
    say(wt('risk.meet_done', { m: reply.meeting_no }));
    openHref(`/meetings.php?pid=${pid}#toplantilar/${reply.meeting_id}`);
  }

  return (
    <Sheet
      visible
      title={wt('risk.meet_title')}
      sub={dotted(no, shortened(title, 70))}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('risk.meet_create'), primary: true, onPress: create }]}
    >
      <TrText style={WT.note}>{wt('risk.meet_lead')}</TrText>
      <DateField label={wt('risk.meet_date')} min={today()} value={values.date} onChange={date => edit({ date })} />
      <TimeField label={wt('risk.meet_time')} value={values.time} onChange={time => edit({ time })} />
      <PeopleField
        label={wt('risk.meet_people')}
        people={register.users}
        value={values.people}
        onChange={people => edit({ people })}
      />
    </Sheet>
  );
}
