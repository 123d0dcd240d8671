import type { Area } from '@/steel/records';
import type { WorkUnit } from '@/steel/workRecords';
import { labelOf } from '../parts/part';
import { cancelledParts } from '../parts/revisions';
import { placeFinder } from '../shipping/places';
import { isByHand, type Leaf, piecesOf, type Unit, unitsOf } from '../steel/figures';
import { sum } from '../sum';
import { nameIn } from '../words';
import { columnsOf } from './columns';
import { FINISHED, keyOf, MOST_PIECES, round, stageOf } from './figures';
import { pieceReader } from './pieces';
import type { Looker } from './rights';

/** The parts of a project, or some of them by their keys, as an area sees them. */
export function workUnits({ state, pid, steel, user }: Looker, area: Area, keys?: Set<string>): WorkUnit[] {
  const columns = columnsOf(steel);
  const own = columns.filter(column => column.area === area);
  const inShop = columns.filter(column => column.area === 'shop');
  const toldOf = pieceReader(state, pid);
  const placesOf = placeFinder(state, pid);
  const cancelled = cancelledParts(state, pid);

  // Thousands of parts have the same few sets of steps.
  const scopes = new Map<Leaf[], { off: string[]; shop: typeof inShop }>();
  function scopeOf(leaves: Leaf[]) {
    const has = new Set(leaves.map(({ key }) => key));
    const scope = scopes.get(leaves) ?? {
      off: own.filter(({ key }) => !has.has(key)).map(({ key }) => key),
      shop: inShop.filter(({ key }) => has.has(key)),
    };
    scopes.set(leaves, scope);
    return scope;
  }

  /** How far the workshop is with each piece; nothing when it is through. */
  function shopOf(unit: Unit, steps: typeof inShop): WorkUnit['shop'] {
    const marks = steel.marks[unit.kind][unit.record.id];
    if (steps.every(({ key }) => (marks?.[key]?.pct ?? 0) >= FINISHED)) return [];
    const weight = sum(steps, step => step.weight);
    const told = new Map(steps.map(({ key }) => [key, toldOf(unit, key)]));
    return Array.from({ length: piecesOf(unit) }, (_, piece) => {
      const pctOf = (step: string) => told.get(step)?.[piece] ?? marks?.[step]?.pct ?? 0;
      const now = steps.find(({ key }) => pctOf(key) < FINISHED);
      const p = sum(steps, step => step.weight * pctOf(step.key)) / weight;
      return { p: round(p), now: now && nameIn(now.step, user.lang) };
    });
  }

  function read(unit: Unit): WorkUnit {
    const { kind, record, leaves } = unit;
    const key = keyOf(unit);
    const { off, shop } = scopeOf(leaves);
    const marks = steel.marks[kind][record.id] ?? {};
    const n = piecesOf(unit);
    const pieces = own.flatMap(({ key: step }) => {
      const each = toldOf(unit, step);
      return each ? [[step, each] as const] : [];
    });
    return {
      key,
      kind,
      id: record.id,
      no: labelOf(unit),
      name: record.name ?? record.description,
      prof: record.profile,
      asm: kind === 'group' ? record.code : record.assembly,
      stage: stageOf(unit),
      type: record.type_key,
      zone: record.zone,
      n,
      many: n > MOST_PIECES,
      off,
      cancelled: cancelled.get(`${kind}:${record.id}`),
      pct: Object.fromEntries(own.flatMap(({ key }) => (marks[key] ? [[key, marks[key].pct]] : []))),
      up: Object.fromEntries(pieces),
      has_shop: shop.length > 0,
      shop: area === 'site' ? shopOf(unit, shop) : [],
      ship: placesOf(unit),
      share: round(unit.points),
      pay_missing: steel.variant === 'manual' && !isByHand(unit),
      amt: round(unit.qty),
    };
  }
  return unitsOf(steel)
    .filter(unit => !keys || keys.has(keyOf(unit)))
    .map(read);
}
