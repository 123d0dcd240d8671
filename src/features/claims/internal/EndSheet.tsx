import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { today } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { DateField } from '@/shared/forms/calendar/DateField';
import { internalPath } from './records';

type Props = {
  pid: number;
  id: number;
  /** Its first day: it can't end before. */
  from: string;
  /** The day on which it has ended by now; empty while it goes on. */
  look: () => Promise<string>;
  onDone: () => void;
  onClose: () => void;
};

/** Since when a hindrance is over. */
export function EndSheet({ pid, id, from, look, onDone, onClose }: Props) {
  const [ended_on, setEnd] = useState(today());

  async function end() {
    if (ended_on < from) throw new Error(wt('hi.err_to'));
    await asSeen({
      shown: '',
      look,
      read: end => ({ end }),
      wanted: { end: ended_on },
      send: () => api(internalPath(pid, 'hind_int_save'), { id, ended_on }),
    });
    onDone();
  }

  return (
    <Sheet
      visible
      title={wt('hi.end_t')}
      onClose={onClose}
      actions={[{ label: wt('hi.end'), primary: true, onPress: end }]}
    >
      <DateField past label={wt('hi.end_on')} min={from} max={today()} value={ended_on} onChange={setEnd} />
    </Sheet>
  );
}
