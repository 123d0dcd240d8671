import { addDays, isDay } from '@/core/dates';
import { amountText } from '@/core/numbers';
import type { Fault } from '@/core/server/webDict';
import type { ShippingAssignRequest, ShippingBoot, ShippingPlan, ShippingUnit } from '../records';
import { shippingTon } from './typed';

/** A plan's form as it is typed. A new plan has the id 0. */
export type ShippingPlanDraft = { id: number; date: string; vehicle: string; cap_t: string; dest: string };

const inThreeDays = (today: string) => (isDay(today) ? addDays(today, 3) : '');

export function shippingPlanDraft(
  { today, vehicles, cap_t, dest }: Pick<ShippingBoot, 'today' | 'vehicles' | 'cap_t' | 'dest'>,
  plan?: ShippingPlan,
): ShippingPlanDraft {
  const { id, date, vehicle, ...rest } = plan ?? {
    id: 0,
    date: inThreeDays(today),
    vehicle: 'tir',
    cap_t: vehicles.tir ?? cap_t,
    dest,
  };
  return { id, vehicle, date: date ?? '', cap_t: amountText(rest.cap_t), dest: rest.dest ?? '' };
}

export function shippingPlanError({ cap_t, date }: ShippingPlanDraft): Fault | null {
  const tonnes = shippingTon(cap_t) ?? 0;
  if (tonnes < 0.5 || tonnes > 100) return ['shp.err.cap'];
  return date && !isDay(date) ? ['p5.err.daterange'] : null;
}

/** `plan` of `plan_save`. */
export const shippingPlanBody = ({ id, date, vehicle, cap_t, dest }: ShippingPlanDraft) => ({
  id,
  date,
  vehicle,
  cap_t: shippingTon(cap_t),
  dest: dest.trim(),
});

/** The body of `plan_add`. `choice`: the id of a plan, or "new" for the one in the draft. */
export function shippingAssignmentBody(request: ShippingAssignRequest, choice: string, draft: ShippingPlanDraft) {
  const { id: _, ...plan } = shippingPlanBody(draft);
  return { ...request, lean: 0, ...(choice === 'new' ? { new: plan } : { plan: Number(choice) }) };
}

/** When a package of this plan will probably arrive. */
export const shippingDefaultEta = ({ today }: Pick<ShippingBoot, 'today'>, plan?: Pick<ShippingPlan, 'date'>) =>
  plan?.date && plan.date >= today ? plan.date : inThreeDays(today);

type PlanRow = { /** 0: on no truck. */ plan: number; unit: ShippingUnit };

/** Everything that is planned, truck by truck. */
export const shippingPlanRows = ({ plans, loose }: Pick<ShippingBoot, 'plans' | 'loose'>): PlanRow[] =>
  [...plans, { id: 0, units: loose }].flatMap(({ id, units }) => units.map(unit => ({ plan: id, unit })));

/** A part may be on several trucks: what is ticked and typed belongs to its row. */
export const shippingRowKey = (plan: number, unit: Pick<ShippingUnit, 'key'>) => `${plan}|${unit.key}`;
