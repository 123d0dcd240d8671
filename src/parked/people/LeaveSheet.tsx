import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { PeopleHost } from './host';
import type { PeoplePerson } from './records';
import { personIn } from './rules';

type Props = { host: PeopleHost; person: PeoplePerson; onClose: () => void };

/** Since when somebody no longer works here. */
export function LeaveSheet({ host, person, onClose }: Props) {
  const { data: list, look, send, tell } = host;
  const { id, full_name } = person;
  const [date, setDate] = useState(today());

  async function leave() {
    await asSeen({
      shown: list,
      look,
      read(now) {
        const stored = personIn(now, id);
        return { isThere: !!stored, active: !!stored?.active };
      },
      wanted: { active: false },
      send: () => send('leave', { id, date }),
    });
    onClose();
    tell(wt('people.left'));
  }

  return (
    <Sheet
      visible
      title={wt('people.leave')}
      onClose={onClose}
      actions={[{ label: wt('people.leave'), primary: true, onPress: leave }]}
    >
      <TrText style={WT.body}>{wt('people.leave_q', { n: full_name })}</TrText>
      <DateField label={wt('people.leave_date')} value={date} onChange={setDate} />
    </Sheet>
  );
}
