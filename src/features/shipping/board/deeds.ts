import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { shippingRowKey } from '../model/plans';
import type { ShippingPlan, ShippingUnit } from '../records';
import type { BoardHost } from './host';

/** Lets the user choose the truck for some parts. `from`: the plan they leave, 0 for none. */
export async function chooseTruck(
  host: BoardHost,
  units: readonly ShippingUnit[],
  { isEarly = false, from = null }: { isEarly?: boolean; from?: number | null } = {},
) {
  if (isEarly && !(await confirm(wt('p5.ship.early_q'), '', wt('p5.ship.toplan_early')))) return;
  const keys = units.map(({ key }) => key);
  host.openSheet({ name: 'assign', request: { keys, n: null, early: isEarly ? 1 : 0, from } });
}

/** Takes a part off its plan, 0 for the pool. */
export async function unplan({ send }: BoardHost, { key, label }: ShippingUnit, plan: number) {
  if (!(await confirm(wt('p5.ship.unplan_q'), label, wt('p5.ship.unplan')))) return;
  await send('plan_remove', { keys: [key], plan });
}

/** Takes the ticked parts off a plan. */
export async function unplanChosen({ send, packing, tell }: BoardHost, { id, no, units }: ShippingPlan) {
  const choices = packing.read();
  const keys = units.filter(unit => choices[shippingRowKey(id, unit)]?.isOn !== false).map(({ key }) => key);
  if (!keys.length) throw new Error(wt('shp.rm_none'));
  const values = { n: keys.length, no };
  if (!(await confirm(wt('shp.rm_sel_q', values), '', wt('shp.rm_sel'), true))) return;
  if (await send('plan_remove', { keys, plan: id })) tell(wt('shp.rm_done', values));
}

/** How far the workshop is with a part, and where it stands, is nobody's planning. */
const plannedIn = ({ units, ...plan }: ShippingPlan) => ({
  ...plan,
  units: units.map(({ shop, step, yer, ...unit }) => unit),
});

/** Deletes a plan, unless a colleague has changed or loaded it meanwhile. */
export async function deletePlan({ pid, data: boot, look, send, tell }: BoardHost, plan: ShippingPlan) {
  const { id, no } = plan;
  if (!(await confirm(wt('shp.del_q', { no }), '', wt('shp.del'), true))) return;
  const reply = await decide({
    shown: boot,
    look,
    find: ({ plans }) => plans.find(each => each.id === id),
    wanted: null,
    as: plannedIn,
    send: () => send('plan_delete', { id }),
    tell: () => wt('p5.ship.err.state'),
  });
  if (reply === undefined) return;
  forgetSheets<{ plan?: ShippingPlan }>(`shipping ${pid}`, sheet => sheet.plan?.id === id);
  tell(wt('shp.deleted'));
}
