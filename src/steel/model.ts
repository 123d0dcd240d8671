import { today } from '@/core/dates';
import { isOff, sum, toNumber } from '@/core/figures';
import { partsOf } from './parts';
import type {
  ByStep,
  HistoryEntry,
  Phase,
  ProductType,
  ProgressItem,
  ProgressMaps,
  SteelBaseReply,
  SteelStage,
  WorkStep,
} from './records';
import { isRozuve, plannedTypes, typeWeights } from './types';
import { isMadeOf, partOf, type TrackingUnit, unitKey, unitMaker } from './units';
import { activeSteps, completion } from './workSteps';

/** All units of a product type together. */
export type TypeRow = {
  key: string;
  name: string;
  unit: string;
  qty: number;
  /** What the units are weighted by: their kilograms in a Rozuve project, else their quantity. */
  kg: number;
  /** `kg` times `total` of each unit. */
  w: number;
  /** Share of the project and completion, in %. */
  weight: number;
  pct: number;
};

/** A project's steel as the production screens show it. */
export type SteelBase = {
  /** The groups, then the positions outside any group. */
  units: TrackingUnit[];
  /** The top steps that are columns: all but purchasing. */
  cols: WorkStep[];
  /** The steps in which a unit's progress is entered: sub-steps in place of the step that has them. */
  editable: (unit: TrackingUnit) => WorkStep[];
  /** How far a unit is in a step, in %. */
  stepPct: (unit: Pick<TrackingUnit, 'pct'>, step: WorkStep) => number;
  typeRows: TypeRow[];
  progress: number;
  canEdit: boolean;
  canProgress: boolean;
  /** Where the user may enter progress; null for everywhere. */
  phases: Phase[] | null;
  stages: SteelStage[];
  /** By key, inactive ones too. */
  types: Map<string, ProductType>;
  raw: SteelBaseReply;
  /** When it was built. */
  at: number;
};

/** The same steel with other records. Every unit that they don't touch stays the same object, so lists redraw one row. */
export const changedBase = (base: SteelBase, change: Pick<SteelBaseReply, 'positions' | 'groups'>) =>
  buildBase({ ...base.raw, ...change }, base.at, new Map(base.units.map(unit => [unit.key, unit])));

/**
 * The base after these values of one unit were saved. The server's own figure for the project waits for the next load.
 * The values are put into the reply that both bases share: copying it for thousands of parts would hold up the next tap.
 */
export function withProgress(
  base: SteelBase,
  { kind, id }: Pick<TrackingUnit, 'kind' | 'id'>,
  items: readonly Pick<ProgressItem, 'step_key' | 'pct' | 'work_date' | 'done_at'>[],
): SteelBase {
  const raw = { ...base.raw };
  function put<T>(name: keyof ProgressMaps, of: (item: (typeof items)[number], old: T | undefined) => T) {
    const field = kind === 'group' ? (`group_${name}` as const) : name;
    raw[field] ??= {};
    const all = raw[field] as ByStep<T>;
    const old = all[id];
    const values = Object.fromEntries(items.map(item => [item.step_key, of(item, old?.[item.step_key])]));
    all[id] = { ...old, ...values };
  }
  put('progress', item => item.pct);
  put<string | null>('progress_dates', (item, old = null) => (item.done_at === undefined ? old : item.done_at));
  put<HistoryEntry[]>('progress_hist', (item, old = []) => [...old, [item.work_date]]);
  const start = kind === 'group' ? 'group_progress_start' : 'progress_start';
  raw[start] ??= {};
  raw[start][id] ||= items.find(item => item.pct > 0)?.work_date ?? null;

  const { makeUnit, baseOf } = maker(raw, base.at);
  const key = `${kind}:${id}`;
  return baseOf(base.units.map(unit => (unit.key === key ? makeUnit(partOf(unit)) : unit)));
}

export function buildBase(...args: Parameters<typeof building>): SteelBase {
  const work = building(...args);
  for (;;) {
    const { done, value } = work.next();
    if (done) return value;
  }
}

/** Units made at once. */
const HANDFUL = 300;

/** The same with pauses, in which the screen can answer while thousands of units are made. */
export function* building(
  reply: SteelBaseReply,
  at = Date.now(),
  known?: Map<string, TrackingUnit>,
): Generator<void, SteelBase> {
  const { makeUnit, baseOf } = maker(reply, at);
  const units: TrackingUnit[] = [];
  for (const part of partsOf(reply)) {
    const unit = known?.get(unitKey(part));
    if (units.push(unit && isMadeOf(unit, part) ? unit : makeUnit(part)) % HANDFUL === 0) yield;
  }
  return baseOf(units);
}

/** Makes the units of a reply, and the base that holds them. */
function maker(reply: SteelBaseReply, at: number) {
  const steps = activeSteps(reply.steps ?? []);
  const tops = [...steps.values()].filter(step => !step.record.parent_key);
  const types = new Map(plannedTypes(reply).map(type => [type.type_key, type]));
  const byWeight = isRozuve(reply);
  const weight = sum(tops, step => step.weight);
  const cap = byWeight && weight > 0 ? Math.min(100, weight) : 100;
  return {
    makeUnit: unitMaker({ reply, types, tops, cap, today: today(new Date(at)) }),
    baseOf(units: TrackingUnit[]): SteelBase {
      const typeRows = rowsOf(units, typeWeights(reply.types ?? [], units, byWeight), byWeight);
      return {
        units,
        cols: tops.filter(step => step.phase !== 'satinalma').map(step => step.record),
        editable: unit =>
          unit.tops.flatMap(top => {
            const subs = steps.get(top.step_key)?.subs ?? [];
            return subs.length ? subs.map(sub => sub.record) : top;
          }),
        stepPct: (unit, { step_key }) => {
          const step = steps.get(step_key);
          return step ? completion(step, unit.pct) : toNumber(unit.pct[step_key]);
        },
        typeRows,
        progress:
          reply.progress_pct == null ? sum(typeRows, row => row.pct * row.weight) / 100 : toNumber(reply.progress_pct),
        canEdit: !isOff(reply.can_edit),
        canProgress: !isOff(reply.can_progress),
        phases: reply.progress_phases ?? null,
        stages: reply.stages ?? [],
        types,
        raw: reply,
        at,
      };
    },
  };
}

function rowsOf(units: readonly TrackingUnit[], weights: Record<string, number>, byWeight: boolean): TypeRow[] {
  const rows = new Map<string, TypeRow>();
  for (const { type_key: key, type_name: name, unit, qty, kg, total } of units) {
    let row = rows.get(key);
    if (!row) {
      row = { key, name, unit, qty: 0, kg: 0, w: 0, weight: weights[key] ?? 0, pct: 0 };
      rows.set(key, row);
    }
    const load = byWeight ? kg : qty;
    row.qty += qty;
    row.kg += load;
    row.w += load * total;
  }
  for (const row of rows.values()) row.pct = row.kg ? row.w / row.kg : 0;
  return [...rows.values()];
}
