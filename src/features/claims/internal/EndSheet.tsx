import { useState } from 'react';
import { today } from '@/core/dates';
import { decide } from '@/core/decide';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import { DateField } from '@/shared/forms/calendar/DateField';
import { internalPath } from './records';

/** All that is known of one, with its first day, and the last one once it is over. */
type Hindrance = { id: number; from: string; end: string };

type Props = {
  pid: number;
  hindrance: Hindrance;
  /** As it is by now. */
  look: () => Promise<Hindrance | undefined>;
  onDone: () => void;
  onClose: () => void;
};

/** Since when a hindrance is over. */
export function EndSheet({ pid, hindrance, look, onDone, onClose }: Props) {
  const [seen, see] = useState(hindrance);
  const { id, from } = seen;
  const [ended_on, setEnd] = useState(today());

  async function end() {
    if (ended_on < from) throw new Error(wt('hi.err_to'));
    await decide({
      shown: seen as Hindrance | undefined,
      look,
      find: now => now,
      wanted: { end: ended_on },
      send: () => api(internalPath(pid, 'hind_int_save'), { id, ended_on }),
      tell(_, now) {
        // The day on which a colleague has ended it stands.
        if (now && !now.end) see(now);
        return t(now ? 'Bu arada başkası kaydetti' : 'Bu kayıt artık yok.');
      },
    });
    onClose();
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
