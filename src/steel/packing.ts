import { sum, toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { t } from '@/core/texts';
import type { PackListItem, Position, SteelBaseReply } from './records';
import type { TrackingUnit } from './units';

const STATES: Record<string, () => string> = {
  hazirlik: () => t('Hazırlık'),
  yuklendi: () => t('Yüklendi'),
  sevk: () => t('Sevk edildi'),
  teslim: () => t('Sahada teslim alındı'),
  gonderildi: () => t('Firmaya gönderildi'),
  kaplandi: () => t('Kaplandı'),
  geldi: () => t('Geri alındı'),
};

export const pkStatus = (status: string) => STATES[status]?.() ?? status;

/** Items of a list that may not be saved yet. */
type Items = readonly Pick<PackListItem, 'position_id' | 'qty'>[];

type ById<T> = ReadonlyMap<string, T>;

const indexes = new WeakMap<object, ReadonlyMap<string, unknown>>();

/** Made once for a reply or one of its lists: they are replaced, never changed, and may be long. */
function onceFor<T>(source: object, make: () => ReadonlyMap<string, T>) {
  const index = indexes.get(source) ?? make();
  indexes.set(source, index);
  return index as ReadonlyMap<string, T>;
}

const byId = <T extends { id: string }>(records: readonly T[] = [], read = (record: T) => record): ById<T> =>
  onceFor(records, () => new Map(records.map(record => [String(record.id), read(record)])));

/**
 * The positions by id. Where only the weight of all pieces is known, each has its share: a full truck must not weigh
 * nothing.
 */
export const posIndex = (reply: SteelBaseReply): ById<Position> =>
  byId(reply.positions, position => {
    const { weight_unit_kg, weight_total_kg } = position;
    if (toNumber(weight_unit_kg) || !toNumber(weight_total_kg)) return position;
    return { ...position, weight_unit_kg: toNumber(weight_total_kg) / posTotalQty(reply, position) };
  });

export const packItems = (reply: SteelBaseReply, listId: string): readonly PackListItem[] =>
  reply.packlist_items?.[listId] ?? [];

/** Items of positions that are gone count nowhere. */
const known = <T extends Items[0]>(items: readonly T[], positions: ById<Position>) =>
  items.flatMap(item => {
    const position = positions.get(String(item.position_id));
    return position ? [{ item, position, qty: toNumber(item.qty) }] : [];
  });

/** How many pieces of a position the project needs. Those of a group stand in each of its assemblies. */
export function posTotalQty({ groups }: SteelBaseReply, position: Position): number {
  const assemblies = toNumber(byId(groups).get(String(position.group_id))?.qty);
  return (toNumber(position.qty) || 1) * (assemblies > 0 ? assemblies : 1);
}

const kindOf = (kind: string | null | undefined) => kind || 'sevkiyat';

/** The pieces in the other lists of a kind, by position. */
export function packedQtyOther(reply: SteelBaseReply, kind: string, listId: string): Map<string, number> {
  const packed = new Map<string, number>();
  for (const list of reply.packlists ?? []) {
    if (kindOf(list.kind) !== kindOf(kind) || String(list.id) === String(listId)) continue;
    for (const item of packItems(reply, list.id)) {
      const id = String(item.position_id);
      packed.set(id, (packed.get(id) ?? 0) + toNumber(item.qty));
    }
  }
  return packed;
}

/** What a stage weighs, what of it is in this list and in others, and what is missing (or too much, below 0). */
export type PackStageRow = { k: string; tot: number; oth: number; pk: number; gap: number; bad: boolean };

const stageOf = (position: Position) => String(position.stage ?? '') || '—';

/** Whether the lists of a kind hold all of the stages that a list has parts of. A new list has no id yet. */
export const packStageCheck = (reply: SteelBaseReply, items: Items, kind: string, listId: string) =>
  stageChecker(reply, kind, listId)(items);

/** The same for items that change with every key: what the project needs and other lists hold is added up once. */
export function stageChecker(reply: SteelBaseReply, kind: string, listId: string) {
  let others: ReturnType<typeof otherWeights> | undefined;
  return (items: Items): PackStageRow[] => {
    const packed = new Map<string, number>();
    for (const { position, qty } of known(items, posIndex(reply))) {
      const k = stageOf(position);
      packed.set(k, (packed.get(k) ?? 0) + qty * toNumber(position.weight_unit_kg));
    }
    return [...packed]
      .map(([k, pk]) => {
        others ??= otherWeights(reply, kind, listId);
        const tot = neededWeights(reply).get(k) ?? 0;
        const oth = others.get(k) ?? 0;
        const gap = tot - oth - pk;
        return { k, tot, oth, pk, gap, bad: Math.abs(gap) > Math.max(1, 0.005 * tot) };
      })
      .sort((a, b) => (a.k < b.k ? -1 : 1));
  };
}

/** What each stage weighs, by what is counted of its positions. */
function stageWeights(positions: Iterable<Position>, countOf: (position: Position) => number) {
  const stages = new Map<string, number>();
  for (const position of positions) {
    const k = stageOf(position);
    stages.set(k, (stages.get(k) ?? 0) + countOf(position) * toNumber(position.weight_unit_kg));
  }
  return stages;
}

const neededWeights = (reply: SteelBaseReply) =>
  onceFor(reply, () => stageWeights(posIndex(reply).values(), position => posTotalQty(reply, position)));

function otherWeights(reply: SteelBaseReply, kind: string, listId: string) {
  const others = packedQtyOther(reply, kind, listId);
  const positions = [...others.keys()].flatMap(id => posIndex(reply).get(id) ?? []);
  return stageWeights(positions, ({ id }) => others.get(String(id)) ?? 0);
}

/** `n` counts the items, `noArea` those of them without a surface to coat. */
export type PackListTotals = { kg: number; m2: number; maxLen: number; n: number; noArea: number };

export const packTotals = (reply: SteelBaseReply, listId: string) =>
  itemTotals(packItems(reply, listId), posIndex(reply));

export function itemTotals(list: Items, positions: ById<Position>): PackListTotals {
  const items = known(list, positions);
  const areas = items.map(({ position, qty }) => toNumber(position.area_m2) * qty).filter(area => area > 0);
  return {
    kg: sum(items, ({ position, qty }) => qty * toNumber(position.weight_unit_kg)),
    m2: sum(areas, area => area),
    maxLen: Math.max(0, ...items.map(({ position }) => toNumber(position.length_mm))),
    n: items.length,
    noArea: items.length - areas.length,
  };
}

/** What is loaded as one: an assembly, or a position outside any. */
export type PackUnit = {
  key: string;
  kind: 'group' | 'pos';
  id: string;
  label: string;
  name: string;
  profile: string;
  zone: string;
  stage: string;
  /** Assemblies, also parts of one, or pieces. */
  count: number;
  kg: number;
  maxLen: number;
  /** "ok" when all that was received is; else the first fault. */
  recv: string;
};

/** The units of a list, in the order of their first items. */
export function packUnits(reply: SteelBaseReply, units: readonly TrackingUnit[], listId: string): PackUnit[] {
  const unitOf = onceFor(units, () => new Map(units.flatMap(unit => unit.members.map(({ id }) => [String(id), unit]))));
  const rows = new Map<string, PackUnit>();
  for (const { item, position, qty } of known(packItems(reply, listId), posIndex(reply))) {
    const unit = unitOf.get(String(position.id));
    const key = unit?.key ?? `pos:${position.id}`;
    const row = rows.get(key) ?? newUnit(key, position, unit);
    rows.set(key, row);
    if (row.kind === 'pos') row.count += qty;
    else row.count = Math.max(row.count, rounded(qty / (toNumber(position.qty) || 1), 2));
    row.kg += qty * toNumber(position.weight_unit_kg);
    row.maxLen = Math.max(row.maxLen, toNumber(position.length_mm));
    if (item.recv_status && (!row.recv || row.recv === 'ok')) row.recv = item.recv_status;
  }
  return [...rows.values()];
}

function newUnit(key: string, position: Position, unit: TrackingUnit | undefined): PackUnit {
  const group = unit?.kind === 'group' ? unit.ref : null;
  const heaviest = (unit?.members ?? []).reduce<Position>(
    (heavy, member) => (toNumber(member.weight_total_kg) > toNumber(heavy.weight_total_kg) ? member : heavy),
    unit?.members[0] ?? position,
  );
  return {
    key,
    kind: unit?.kind ?? 'pos',
    id: unit?.id ?? position.id,
    label: (group ? group.code || group.name : position.pos_no) || '',
    name: (group ? group.code && group.name : position.description) || '',
    profile: heaviest.profile ?? '',
    zone: unit?.zone || position.zone || position.assembly || '',
    stage: unit?.stage || String(position.stage ?? ''),
    count: 0,
    kg: 0,
    maxLen: 0,
    recv: '',
  };
}
