import { asSeen } from '@/core/asSeen';
import { attempt } from '@/core/attempt';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import type { TeamHost } from './host';
import type { TeamPerson } from './records';
import { type AreaChoice, areaName, companyName, teamArea, teamCanRemove } from './rules';

type Props = { host: TeamHost; member: TeamPerson; onClose: () => void };

/** Where somebody of the team works, and the way out of it. */
export function MemberSheet({ host, member, onClose }: Props) {
  const { data, look, send, isBusy, tell } = host;
  const { worker_id, name, trade_name } = member;
  const { areas } = data.can;
  const area = teamArea(member.area);

  /** Undefined takes him off the project. */
  async function place(to: AreaChoice | undefined, news: string) {
    await asSeen({
      shown: data,
      look,
      read({ members }) {
        const now = members.find(each => each.worker_id === worker_id);
        return { area: now && teamArea(now.area) };
      },
      wanted: { area: to },
      send: () => (to ? send('set_area', { worker_id, area: to }) : send('remove', { worker_id })),
    });
    onClose();
    tell(news);
  }

  const move = (to: AreaChoice) => place(to, wt('kur.saved'));

  async function remove() {
    if (!(await confirm(wt('tm2.remove'), wt('tm2.remove_q', { n: name }), wt('tm2.remove'), true))) return;
    await place(undefined, wt('tm2.removed'));
  }

  /** Who leads one area takes his people into both, and out of his own again. */
  const next = area !== 'both' ? 'both' : areas.includes('site') ? 'shop' : 'site';
  return (
    <Sheet visible title={name} sub={dotted(companyName(member), trade_name)} onClose={onClose}>
      <Field label={wt('tm2.c_area')}>
        {areas.length === 2 ? (
          <SegTabs
            full
            value={area}
            disabled={isBusy}
            options={(['shop', 'site', 'both'] as const).map(each => [each, areaName(each)])}
            onChange={to => to !== area && attempt(move(to))}
          />
        ) : (
          <Button title={wt('tm2.area_to', { a: areaName(next) })} disabled={isBusy} onPress={() => move(next)} />
        )}
      </Field>
      {teamCanRemove(areas, member.area) && (
        <Button kind="ghost" icon="trash" title={wt('tm2.remove')} disabled={isBusy} onPress={remove} />
      )}
    </Sheet>
  );
}
