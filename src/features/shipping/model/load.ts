import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { ShippingPlansReply } from '../records';
import { shippingCapacity, shippingDate, shippingNumber, shippingTonnes } from './formats';

type Plan = ShippingPlansReply['plans'][number];

/** Whether this weight in kg is more than so many tonnes. */
export const isOver = (kg: number, cap: number) => kg > cap * 1000 + 0.05;

/** The first plan that can still take so much, and whose day isn't past; else a new one. */
export function firstFitting(
  plans: readonly Pick<Plan, 'id' | 'kg' | 'cap_t' | 'date'>[],
  kg: number,
  today: string,
): string {
  const fits = ({ date, ...plan }: (typeof plans)[number]) =>
    !(date && date < today) && !isOver(toNumber(plan.kg) + kg, toNumber(plan.cap_t));
  return String(plans.find(fits)?.id ?? 'new');
}

/** Which truck, when and where to. */
export const tripText = ({ vehicle, date, dest }: Pick<Plan, 'vehicle' | 'date' | 'dest'>) =>
  dotted(vehicle && wt(`shp.veh.${vehicle}`), date ? shippingDate(date) : wt('shp.no_date'), dest);

/** How much is on it, and how much can follow. */
export function loadText({ kg, cap_t, parts, pcs }: Plan): string {
  const left = toNumber(cap_t) * 1000 - toNumber(kg);
  return dotted(
    wt('shp.load', { a: shippingTonnes(kg), c: shippingCapacity(cap_t) }),
    wt(left < -0.05 ? 'shp.over_by' : 'shp.left', { t: shippingTonnes(Math.abs(left)) }),
    wt('shp.cnt', { n: toNumber(parts), q: shippingNumber(pcs) }),
  );
}
