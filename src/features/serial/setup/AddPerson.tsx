import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { wt } from '@/core/server/webDict';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import type { RespRole, SeriesBoot, SeriesSetup } from '../base/records';

export const isResponsible = ({ setup }: SeriesBoot, role: RespRole, id: number) =>
  !!setup?.resp[role]?.some(({ user_id }) => user_id === id);

type Props = { host: SeriesHost; setup: SeriesSetup; role: RespRole; onClose: () => void };

/** One more who answers for a series. */
export function AddPerson({ host, setup, role, onClose }: Props) {
  const { data: boot, look, send, tell } = host;
  const [picked, pick] = useState<number[]>([]);
  const people = setup.people[role] ?? [];
  // Whoever was added by a lost answer stays in view until the sheet closes.
  const left = people.filter(({ id }) => !isResponsible(boot, role, id) || picked.includes(id));

  async function add() {
    const [user_id] = picked;
    if (user_id === undefined) throw new Error(wt('p5.ser.resp_pick'));
    await asSeen({
      shown: boot,
      look,
      read: now => ({ isThere: isResponsible(now, role, user_id) }),
      wanted: { isThere: true },
      send: () => send('resp_add', { role, user_id }),
    });
    onClose();
    tell(wt('p5.ser.resp_added'));
  }

  return (
    <Sheet
      visible
      title={wt('p5.ser.resp_dlg', { r: wt(`p5.ser.resp.${role}`) })}
      onClose={onClose}
      actions={[{ label: wt('p5.ser.resp_add'), primary: true, onPress: add }]}
    >
      {left.length ? (
        <PeoplePicker
          one
          inOrder
          people={left.map(({ id, name, company, role_l }) => ({ id, name, role: role_l, sub: company }))}
          placeholder={wt('p5.ser.search_ph2')}
          value={picked}
          onChange={pick}
        />
      ) : (
        <TrText style={WT.note}>{wt('p5.ser.resp_empty')}</TrText>
      )}
    </Sheet>
  );
}
