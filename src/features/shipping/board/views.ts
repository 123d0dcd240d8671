import { wt } from '@/core/server/webDict';
import { shortageCount } from '../packages/shortages';
import type { ShippingBoot, ShippingState } from '../records';

type BoardView = 'plan' | 'sent' | 'in' | 'got' | 'miss' | 'log';

/** The board's tabs: the site sees what comes, the others what they plan and send. */
export function viewsOf(boot: ShippingBoot, isOnSite: boolean) {
  const count = (...states: ShippingState[]) => boot.packs.filter(({ st }) => states.includes(st)).length;
  const counts: Record<BoardView, number> = {
    plan: 0,
    sent: count('way', 'done'),
    in: count('way'),
    got: count('done'),
    miss: shortageCount(boot),
    log: 0,
  };
  const views: BoardView[] = isOnSite ? ['in', 'got', 'miss', 'log'] : ['plan', 'sent', 'miss', 'log'];
  return views.map(view => [view, wt(`p5.ship.t_${view}`), counts[view] || null, view === 'miss'] as const);
}
