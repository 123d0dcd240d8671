import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { shippingRowKey } from '../model/plans';
import type { ShippingBoot, ShippingPlan, ShippingUnit } from '../records';
import type { BoardCtx } from './context';

/** Lets the user choose the truck for some parts. `from`: the plan they leave, 0 for none. */
export async function chooseTruck(
  ctx: BoardCtx,
  units: readonly ShippingUnit[],
  { isEarly = false, from = null }: { isEarly?: boolean; from?: number | null } = {},
) {
  if (isEarly && !(await confirm(wt('p5.ship.early_q'), '', wt('p5.ship.toplan_early')))) return;
  const keys = units.map(({ key }) => key);
  ctx.openSheet({ name: 'assign', request: { keys, n: null, early: isEarly ? 1 : 0, from } });
}

/** Takes a part off its plan, 0 for the pool. */
export async function unplan({ change }: BoardCtx, { key, label }: ShippingUnit, plan: number) {
  if (!(await confirm(wt('p5.ship.unplan_q'), label, wt('p5.ship.unplan')))) return;
  await change('plan_remove', { keys: [key], plan });
}

/** Takes the ticked parts off a plan. */
export async function unplanChosen({ change, packing, tell }: BoardCtx, { id, no, units }: ShippingPlan) {
  const choices = packing.read();
  const keys = units.filter(unit => choices[shippingRowKey(id, unit)]?.isOn !== false).map(({ key }) => key);
  if (!keys.length) throw new Error(wt('shp.rm_none'));
  const values = { n: keys.length, no };
  if (!(await confirm(wt('shp.rm_sel_q', values), '', wt('shp.rm_sel'), true))) return;
  if (await change('plan_remove', { keys, plan: id })) tell(wt('shp.rm_done', values));
}

/** Deletes a plan, unless a colleague has loaded it meanwhile. */
export async function deletePlan({ change, tell }: BoardCtx, { id, no, units }: ShippingPlan) {
  if (!(await confirm(wt('shp.del_q', { no }), '', wt('shp.del'), true))) return;
  const isAsSeen = ({ plans }: ShippingBoot) => isSame(plans.find(plan => plan.id === id)?.units, units);
  if (await change('plan_delete', { id }, isAsSeen)) tell(wt('shp.deleted'));
}
