import { textIn } from '../texts/serverTexts';
import { date } from '../words';
import type { Shipments, TruckPlan } from './records';

/** The plan without a truck. */
export const POOL = 0;

/** In tonnes; the usual one is the project's own. */
export const VEHICLES = { kamyon: 12, kamyonet: 1.2 };

export const nameOf = ({ id }: Pick<TruckPlan, 'id'>) => (id === POOL ? '' : `SP-${String(id).padStart(3, '0')}`);

export const trucks = ({ plans }: Pick<Shipments, 'plans'>) => plans.filter(({ id }) => id !== POOL);

/** Null and nothing name no plan, 0 the one without a truck. */
export const planBy = ({ plans }: Pick<Shipments, 'plans'>, id: unknown) =>
  id === null || id === undefined || id === '' ? undefined : plans.find(plan => plan.id === Number(id));

/** Takes pieces off a plan, as many as there are, and gives their number. */
export function take({ pieces }: TruckPlan, key: string, n = Infinity) {
  const planned = pieces.get(key) ?? 0;
  const taken = Math.min(planned, n);
  if (planned - taken > 0.0005) pieces.set(key, planned - taken);
  else pieces.delete(key);
  return taken;
}

export const put = ({ pieces }: TruckPlan, key: string, n: number) => pieces.set(key, (pieces.get(key) ?? 0) + n);

/** "Tır · 24 t · 03.05.2030 · Regensburg" */
export const detailOf = ({ vehicle, cap_t, date: day, dest }: TruckPlan) =>
  [textIn('tr', `shp.veh.${vehicle}`), `${String(cap_t).replace('.', ',')} t`, day && date('tr', day), dest]
    .filter(Boolean)
    .join(' · ');
