import { isOff, isSet, sum, toNumber } from '@/core/figures';
import { partKg, partQty, partsOf, posQty } from './parts';
import type { Position, ProductType, SteelBaseReply } from './records';
import { phaseOf } from './workSteps';

type MaybeType = ProductType | null | undefined;

export const isSiteOnly = (type: MaybeType) => type?.scope_area === 'saha';

/** Hours per unit of quantity in the workshop. A type with one figure for both has all its hours where it is made. */
export function normShop(type: MaybeType): number {
  if (!type) return 0;
  if (isSet(type.norm_hours_shop)) return toNumber(type.norm_hours_shop);
  return isSet(type.norm_hours_site) || isSiteOnly(type) ? 0 : toNumber(type.norm_hours);
}

/** The same on site. */
export function normSite(type: MaybeType): number {
  if (!type) return 0;
  if (isSet(type.norm_hours_site)) return toNumber(type.norm_hours_site);
  return isSet(type.norm_hours_shop) || !isSiteOnly(type) ? 0 : toNumber(type.norm_hours);
}

export const normHours = (type: MaybeType) => normShop(type) + normSite(type);

/** The types with the hours of the areas that the project has steps in: it may be for the workshop alone. */
export function plannedTypes({ types = [], steps = [] }: Pick<SteelBaseReply, 'types' | 'steps'>): ProductType[] {
  const phases = new Set(steps.filter(step => toNumber(step.is_active) === 1).map(phaseOf));
  const hasSite = phases.has('saha');
  if (hasSite === (phases.has('imalat') || phases.has('kaplama'))) return types;
  return types.map(type => ({
    ...type,
    norm_hours_shop: hasSite ? 0 : normShop(type),
    norm_hours_site: hasSite ? normSite(type) : 0,
  }));
}

/** A quantity in the strict reading of `posQty`, in the type's own unit. */
export const posQtyIn = (position: Position, type: MaybeType) => posQty(position, type?.unit, true);

/** Finds types by key; what has no type of its own counts as "diger" (other). */
export function typeFinder(types: readonly ProductType[] = []) {
  const byKey = new Map(types.map(type => [type.type_key, type]));
  return (key: string | null | undefined) => byKey.get(key ?? '') ?? byKey.get('diger');
}

/** Projects in the format of the customer Rozuve weigh by kilograms alone. */
export const isRozuve = (reply: SteelBaseReply) =>
  (reply.steel_progress_variant || reply.meta?.steel_progress_variant) === 'rozuve';

const activeOf = (types: readonly ProductType[]) => types.filter(type => !isOff(type.is_active));

const manualShares = (active: readonly ProductType[]) => sum(active, type => toNumber(type.project_weight_pct));

/** What a unit adds to its type. */
type TypeLoad = { type_key: string; qty: number; kg: number };

/**
 * The share of each active type in the whole project, in %. Shares set by hand stay as they are, whatever their sum.
 *
 * How far a project is follows from them, unless the server says it (`progress_pct`). Four others weigh, each something
 * else: `mean` of `workSteps` the steps of a part; `planWeights` the parts in the stage plan (`/stages`); `scopeWeights`
 * the parts of the scope (`/setupscope`); `progressFigures` the steps of a whole project, by their hours (`/progress`).
 */
export function typeWeights(
  types: readonly ProductType[],
  units: readonly TypeLoad[],
  byWeight: boolean,
): Record<string, number> {
  const active = activeOf(types);
  const loads = new Map<string, number>();
  for (const unit of units) {
    loads.set(unit.type_key, (loads.get(unit.type_key) ?? 0) + (byWeight ? unit.kg : unit.qty));
  }
  const loadOf = (type: ProductType) => loads.get(type.type_key) ?? 0;
  const each = (share: (type: ProductType) => number) =>
    Object.fromEntries(active.map(type => [type.type_key, share(type)]));

  if (byWeight) {
    const kg = sum(units, unit => unit.kg);
    return each(type => (kg ? (100 * loadOf(type)) / kg : 0));
  }
  if (manualShares(active) > 0) return each(type => toNumber(type.project_weight_pct));
  const hoursOf = (type: ProductType) => loadOf(type) * normHours(type);
  const hours = sum(active, hoursOf);
  if (hours > 0) return each(type => (100 * hoursOf(type)) / hours);
  const busy = active.filter(type => loadOf(type) > 0);
  const sharing = new Set(busy.length ? busy : active);
  return each(type => (sharing.has(type) ? 100 / sharing.size : 0));
}

/** Hours, kilograms and the kilograms per hour that follow from them, for workshop and site. */
export type PlanHours = {
  hShop: number;
  hSite: number;
  hTotal: number;
  kgShop: number;
  kgSite: number;
  tShop: number;
  tSite: number;
};

export type TypeCalc = {
  iso: boolean;
  /** Nobody has set shares by hand. */
  auto: boolean;
  /** Shares of the active types in %. */
  W: Record<string, number>;
  /** Positions of a type, or its assemblies where their positions have none. */
  used: (type_key: string) => number;
  P: PlanHours;
};

/** Weights and plan hours of a project for a list of types that may hold unsaved edits. */
export function calc(reply: SteelBaseReply, types: readonly ProductType[]): TypeCalc {
  const typeOf = typeFinder(types);
  const iso = isRozuve(reply);
  const parts = partsOf(reply);
  const units = parts.map(part => ({
    type_key: part.ref.type_key ?? '',
    qty: partQty(part, typeOf(part.ref.type_key)?.unit),
    kg: partKg(part),
  }));
  return {
    iso,
    auto: !(manualShares(activeOf(types)) > 0),
    W: typeWeights(types, units, iso),
    used(type_key) {
      const count = (rows?: { type_key?: string | null }[] | null) =>
        (rows ?? []).filter(row => row.type_key === type_key).length;
      return count(reply.positions) || count(reply.groups);
    },
    P: planHours(
      parts.flatMap(part => part.members),
      units,
      typeFinder(plannedTypes({ ...reply, types: [...types] })),
    ),
  };
}

function planHours(
  positions: readonly Position[],
  units: readonly TypeLoad[],
  typeOf: ReturnType<typeof typeFinder>,
): PlanHours {
  const hoursBy = (norm: (type: MaybeType) => number) =>
    sum(positions, position => {
      const type = typeOf(position.type_key);
      return type ? posQty(position, type.unit) * norm(type) : 0;
    });
  const kgBy = (norm: (type: MaybeType) => number) =>
    sum(units, unit => (norm(typeOf(unit.type_key)) > 0 ? unit.kg : 0));
  const [hShop, hSite, kgShop, kgSite] = [hoursBy(normShop), hoursBy(normSite), kgBy(normShop), kgBy(normSite)];
  return {
    hShop,
    hSite,
    hTotal: hShop + hSite,
    kgShop,
    kgSite,
    tShop: hShop > 0 ? kgShop / hShop : 0,
    tSite: hSite > 0 ? kgSite / hSite : 0,
  };
}
