import type { ShippingBoot, ShippingPlan, ShippingUnit } from '@/features/shipping/records';
import { today } from '../days';
import { mayOnPart } from '../parts/rights';
import { filesOf } from '../projects/office';
import { sum } from '../sum';
import { describer } from './describe';
import { packagesOf } from './packages';
import { nameOf, POOL, planBy, trucks, VEHICLES } from './planning';
import { stockIn } from './products';
import type { TruckPlan } from './records';
import type { Visitor } from './visit';
import { type InYard, nextStep, yardOf } from './yard';

/** More of them tell nobody anything. */
const MOST_WAITING = 1000;

const isOver = (kg: number, { cap_t }: TruckPlan) => kg > cap_t * 1000 + 0.05;

/** What new plans start with. */
export const habitsOf = ({ state, pid, shipping: { cap_t } }: Visitor) => ({
  today: today(),
  cap_t,
  vehicles: { tir: cap_t, ...VEHICLES },
  dest: filesOf(state).find(({ entry }) => entry.id === pid)?.location ?? null,
});

/**
 * Reads a plan with what is on it. What is packed has left its list, but not the truck. Once sent, it takes no room from
 * what is still to be loaded.
 */
export function planReader(visitor: Visitor, packs = packagesOf(visitor.state, visitor.pid)) {
  const { describe } = describer(visitor);
  const unitsIn = ({ pieces }: TruckPlan): ShippingUnit[] => [...pieces].map(([key, n]) => ({ ...describe(key), n }));
  return (plan: TruckPlan): Omit<ShippingPlan, 'packs'> => {
    const { id, vehicle, date, dest, cap_t, over_by, over_at } = plan;
    const no = nameOf(plan);
    const units = unitsIn(plan);
    const all = packs.filter(({ plan_no }) => plan_no === no);
    const waiting = all.filter(({ st }) => st === 'prep');
    const packed = units.length || waiting.length ? waiting : all;
    const kg = sum(units, ({ n, kgu }) => n * (kgu ?? 0)) + sum(packed, pack => pack.kg);
    const parts = new Set([...units, ...packed.flatMap(pack => pack.units)].map(({ key }) => key)).size;
    const over = isOver(kg, plan);
    const counts = { kg, parts, pcs: sum([...units, ...packed.flatMap(pack => pack.units)], ({ n }) => n), over };
    return { id, no, vehicle, date, dest, cap_t, ...counts, ...(over && { over_by, over_at }), units };
  };
}

/** `a=boot`, and the answer to every change. */
export function boardOf(visitor: Visitor): ShippingBoot {
  const { state, pid, steel, user, can, role, shipping } = visitor;
  const { number, name } = state.projects.find(({ id }) => id === pid) ?? {};
  const packs = packagesOf(state, pid, user.lang);
  const read = planReader(visitor, packs);
  const pool = planBy(shipping, POOL);
  const loose = pool ? read(pool).units : [];
  const plans = trucks(shipping).map(plan => {
    const no = nameOf(plan);
    return { ...read(plan), packs: packs.flatMap(pack => (pack.plan_no === no ? [pack.no] : [])) };
  });

  const { units, describe } = describer(visitor);
  const offered = ({ key, n, made, isBought, shop }: InYard): ShippingUnit => {
    const unit = units.get(key);
    const isWaiting = !made && !isBought;
    return {
      ...describe(key),
      // What is finished of a series can go, the rest follows.
      n: made || n,
      ...(isWaiting && { shop, step: unit && nextStep(steel, unit, user.lang) }),
    };
  };
  const yard = yardOf(visitor);
  const waiting = yard.filter(({ made, isBought }) => !made && !isBought).sort((a, b) => b.shop - a.shop);
  return {
    role,
    can,
    can_buy: mayOnPart(state, user, pid, 'comment'),
    ...habitsOf(visitor),
    proj: { number, name },
    plans,
    plan: [...plans.flatMap(plan => plan.units), ...loose].map(({ n }) => ({ n })),
    loose,
    std_stock: stockIn(state, user.lang)
      .filter(({ stock }) => stock > 0)
      .map(({ kgu: _, ...product }) => product),
    ready: yard.filter(({ made, isBought }) => made && !isBought).map(offered),
    oos: yard.filter(({ isBought }) => isBought).map(offered),
    waiting: waiting.slice(0, MOST_WAITING).map(offered),
    n_waiting: waiting.length,
    packs,
  };
}
