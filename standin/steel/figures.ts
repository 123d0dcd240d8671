import type { Area, AssemblyGroup, Phase, Position, ProductType, WorkStep } from '@/steel/records';
import { sum } from '../sum';
import type { Kind, Steel } from './records';

/** A step without sub-steps. `weight` is its part of the unit: those of a unit add up to 1. */
export type Leaf = { key: string; phase: Phase; area: Area; weight: number };

/** An assembly or a loose part, with what it counts. */
export type Unit = {
  kind: Kind;
  record: AssemblyGroup & Position;
  type?: ProductType;
  members: Position[];
  kg: number;
  /** In the unit of its type. */
  qty: number;
  leaves: Leaf[];
  /** Its part of the whole project, in %. */
  points: number;
};

const n = (value: unknown) => Number(value) || 0;

export const AREAS: Area[] = ['shop', 'site'];

/** What assemblies and parts are called, by their id. */
export const labelsOf = ({ groups, positions }: Steel) =>
  new Map([
    ...groups.map(({ id, code }) => [id, code ?? ''] as const),
    ...positions.map(({ id, pos_no }) => [id, pos_no ?? ''] as const),
  ]);

export const areaOf = (phase: unknown): Area => (phase === 'saha' ? 'site' : 'shop');

export const hoursPerUnit = (type: ProductType | undefined, area: Area) => n(type?.[`norm_hours_${area}`]);

/** Tells how long an area should work on a unit: each of its parts has the hours of its own type. */
export function planner({ types, steps }: Steel) {
  const known = new Map(types.map(type => [type.type_key, type]));
  // A project may be for the workshop alone.
  const phases = new Set(steps.flatMap(({ phase, is_active }) => (is_active ? phase || 'imalat' : [])));
  const works = { shop: phases.has('imalat') || phases.has('kaplama'), site: phases.has('saha') };
  return ({ members }: Pick<Unit, 'members'>, area: Area) =>
    sum(works[area] ? members : [], part => {
      const type = known.get(part.type_key ?? '') ?? known.get('diger');
      return quantity(part, type) * hoursPerUnit(type, area);
    });
}

/** Pieces that are alike: assemblies under one mark, or the pieces of a position. */
export const piecesOf = ({ record }: Pick<Unit, 'record'>) => Math.round(n(record.qty)) || 1;

/** Each step's part of its level. */
function parts(steps: WorkStep[]): number[] {
  const all = sum(steps, step => step.weight_pct);
  return steps.map(step => (all > 0 ? n(step.weight_pct) / all : 1 / steps.length));
}

/** Of a part, in the unit of a type. */
export function quantity(position: Position, type?: ProductType) {
  const pieces = n(position.qty) || 1;
  switch (type?.unit || 'kg') {
    case 'kg':
      return n(position.weight_total_kg);
    case 'm2':
      return n(position.area_m2) * pieces;
    case 'm':
      return (n(position.length_mm) * pieces) / 1000;
    default:
      return n(position.qty);
  }
}

export function unitsOf(steel: Steel): Unit[] {
  const types = new Map(steel.types.map(type => [type.type_key, type]));
  const members = new Map<string, Position[]>(steel.groups.map(({ id }) => [id, []]));
  for (const position of steel.positions) members.get(position.group_id ?? '')?.push(position);
  const leavesOf = leafFinder(steel);

  const unit = (kind: Kind, record: AssemblyGroup & Position, own: Position[]): Unit => {
    const type = types.get(record.type_key ?? '');
    const kg = n(record.scope_kg) || sum(own, position => position.weight_total_kg);
    const qty = n(record.scope_qty) || sum(own, position => quantity(position, type));
    return { kind, record, type, members: own, kg, qty, leaves: leavesOf(record, type), points: 0 };
  };
  const units = [
    ...steel.groups.map(group => unit('group', group, members.get(group.id) ?? [])),
    ...steel.positions.filter(({ group_id }) => !group_id).map(part => unit('pos', part, [part])),
  ];
  share(steel, units);
  return units;
}

export function leafFinder({ steps, coating }: Steel) {
  const active = steps.filter(step => step.is_active === 1);
  const tops = active.filter(step => !step.parent_key && step.scope_default !== 0);
  const known = new Map<string, Leaf[]>();

  return (record: AssemblyGroup & Position, type?: ProductType) => {
    const off: string[] = JSON.parse(record.steps_off_json || '[]');
    if ((record.coating || coating) === 'yok') off.push('kap', 'kgn');
    const isOnSite = type?.scope_area === 'saha';
    const key = `${isOnSite} ${off}`;
    const own = tops.filter(top => !off.includes(top.step_key) && (!isOnSite || top.phase === 'saha'));
    const leaves =
      known.get(key) ??
      parts(own).flatMap((weight, i) => {
        const subs = active.filter(step => step.parent_key === own[i]?.step_key);
        const last = subs.length ? subs : own.slice(i, i + 1);
        return parts(last).map((part, j): Leaf => {
          const phase = last[j]?.phase || 'imalat';
          return { key: last[j]?.step_key ?? '', phase, area: areaOf(phase), weight: weight * part };
        });
      });
    known.set(key, leaves);
    return leaves;
  };
}

/** What a part reaches with all its steps done, in %: of a Rozuve project, no more than the steps weigh together. */
export function capOf({ variant, steps }: Steel) {
  const weight = sum(steps, step => !step.parent_key && step.is_active && step.weight_pct);
  return variant === 'rozuve' ? Math.min(100, weight) || 100 : 100;
}

/** Shares that people set; parts without one have the rest between them, by their weight. */
function shareByHand(units: Unit[]) {
  const byHand = (unit: Unit) => (isByHand(unit) ? n(unit.record.weight_pct_manual) : 0);
  const all = sum(units, byHand);
  const left = Math.max(0, 100 - all);
  const kg = sum(units, unit => !isByHand(unit) && unit.kg) || 1;
  for (const unit of units) {
    unit.points = isByHand(unit) ? (byHand(unit) * 100) / Math.max(100, all) : (left * unit.kg) / kg;
  }
}

export const isByHand = ({ record }: Unit) => (record.weight_pct_manual ?? '') !== '';

/** Gives every unit its part of the project: by weight for Rozuve, by hand, or by the shares of the types. */
function share(steel: Steel, units: Unit[]) {
  if (steel.variant === 'manual') return shareByHand(units);
  const cap = capOf(steel);
  const active = steel.types.filter(({ is_active }) => is_active);
  const byHand = sum(active, type => type.project_weight_pct);
  const hours = ({ qty, type }: Unit) => qty * (hoursPerUnit(type, 'shop') + hoursPerUnit(type, 'site'));
  const allKg = sum(units, unit => unit.kg);
  const counted = units.filter(({ type, qty }) => type?.is_active && qty > 0);
  const allHours = sum(counted, hours);
  const inUse = new Set(counted.map(({ type }) => type)).size;
  for (const type of active) {
    const own = units.filter(unit => unit.type === type);
    const allQty = sum(own, unit => unit.qty) || 1;
    for (const unit of own) {
      if (steel.variant === 'rozuve') unit.points = (cap * unit.kg) / (allKg || 1);
      else if (byHand) unit.points = (n(type.project_weight_pct) * unit.qty) / allQty;
      else if (allHours) unit.points = (100 * hours(unit)) / allHours;
      // Without planned hours the types count the same.
      else unit.points = (100 * unit.qty) / allQty / (inUse || 1);
    }
  }
}

/** How far a unit is: 0 to 1, in one area or in both; null where it has no steps. */
export function doneIn(
  { marks }: Steel,
  { kind, record, leaves }: Pick<Unit, 'kind' | 'record' | 'leaves'>,
  area?: Area,
): number | null {
  const own = area ? leaves.filter(leaf => leaf.area === area) : leaves;
  const done = sum(own, ({ key, weight }) => (weight * (marks[kind][record.id]?.[key]?.pct ?? 0)) / 100);
  return own.length ? done / (sum(own, leaf => leaf.weight) || 1) : null;
}
