import { asSeen } from '@/core/asSeen';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted, t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { AddItem } from './AddItem';
import { CheckRow } from './CheckRow';
import type { ChecklistsHost } from './host';
import type { CheckItem, CheckTick } from './records';
import type { ChecklistScope } from './requests';
import { hasDetails, newTick, withTicks } from './rules';

type Props = {
  host: ChecklistsHost;
  list: string;
  stage: string;
  onDetails: (item: CheckItem, tick: CheckTick) => void;
};

/** One checklist, as far as it is ticked off in a stage. */
export function ListCard({ host, list, stage, onDetails }: Props) {
  const { data: all, send } = host;
  const items = all.items[list] ?? [];
  const ticks = all.ticks[stage] ?? {};
  const canEdit = !!all.can[list];
  const done = items.filter(({ id }) => ticks[id]).length;

  async function toggle({ id, label }: CheckItem) {
    if (!ticks[id]) return send('tick', { item: id, stage, done: 1 });
    const untick = () => send('tick', { item: id, stage, done: 0 });
    // Somebody may have added something since the lists were loaded, or does so while the question stands.
    const look = async () => (await host.look()).ticks[stage]?.[id];
    const tick = await look();
    if (!tick) return;
    if (!hasDetails(tick)) return untick();
    const loss = `${label}\n${t('Değer, not ve fotoğraflar da silinir.')}`;
    if (!(await confirm(t('İşaret kalksın mı?'), loss, t('İşareti kaldır'), true))) return;
    return asSeen({
      shown: tick as CheckTick | undefined,
      look,
      read: now => ({ tick: now ?? null }),
      wanted: { tick: null },
      send: untick,
    });
  }

  async function remove(item: CheckItem) {
    const { id, label, std } = item;
    const question = wt(std && !all.pmq ? 'ac.del_q_std' : 'ac.del_q', { l: label });
    if (!(await confirm(wt('ac.del'), question, wt('ac.del'), true))) return;
    const shown = withTicks(all, id);
    await decide({
      shown,
      look: async () => withTicks(await host.look(), id),
      find: now => now,
      wanted: null,
      send: () => send('item_delete', { item: id }),
      tell: (_, now) => dotted(t('Bu arada başkası kaydetti'), newTick(shown, now)),
    });
    for (const area of ['', 'shop', 'site'] satisfies ChecklistScope['area'][]) {
      forgetSheets<{ item: CheckItem }>(`checklists ${host.pid} ${area}`, sheet => sheet.item.id === id);
    }
  }

  return (
    <Panel
      flush
      compactHeader
      title={wt(`ac.l_${list}`)}
      extra={<TrText style={WT.bodyB}>{`${done} / ${items.length}`}</TrText>}
    >
      {items.map(item => (
        <CheckRow
          key={item.id}
          item={item}
          tick={ticks[item.id]}
          warning={all.warn[item.hint ?? '']}
          canEdit={canEdit}
          onToggle={() => toggle(item)}
          onDetails={tick => onDetails(item, tick)}
          onDelete={() => remove(item)}
        />
      ))}
      {!items.length && <EmptyList none={wt('ac.empty')} noMatch={null} done={null} />}
      {canEdit && <AddItem host={host} list={list} />}
    </Panel>
  );
}
