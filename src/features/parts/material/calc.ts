import { toNumber } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { foldTr, sortNatural } from '@/core/order';
import { t } from '@/core/texts';
import type { SteelBase } from '@/steel/model';
import { posQty } from '@/steel/parts';
import type { AssemblyGroup, Position } from '@/steel/records';
import { typeName } from '@/steel/typeList';
import { normHours, plannedTypes, typeFinder } from '@/steel/types';

export type Totals = { kg: number; hrs: number; pct: number; count: number };

/** What the bill of materials works out of a project's steel. Made once for each base. */
export type Calculator = ReturnType<typeof calculator>;

export function calculator({ raw, units }: Pick<SteelBase, 'raw' | 'units'>) {
  const positions = raw.positions ?? [];
  const groups = new Map(raw.groups?.map(group => [String(group.id), group]));
  const types = plannedTypes(raw);
  const typeOf = typeFinder(types);
  const norms = new Map(types.map(type => [type, normHours(type)]));
  const doneOf = new Map<string, number>();
  for (const { members, total } of units) for (const { id } of members) doneOf.set(String(id), total);
  let texts: string[] | undefined;
  let ids: Set<string> | undefined;

  const groupOf = ({ group_id }: Position): AssemblyGroup | undefined => groups.get(String(group_id || ''));
  /** How often the pieces of a position are needed. */
  const assemblies = (position: Position) => toNumber(groupOf(position)?.qty) || 1;

  function hrs(position: Position) {
    const type = typeOf(position.type_key);
    return type ? posQty(position, type.unit) * (norms.get(type) ?? 0) : 0;
  }

  return {
    project: raw.project?.name ?? '',
    positions,
    /** The imported parts lists. */
    lists: (raw.listen ?? []).map(list => ({ ...list, id: String(list.id) })),
    /** For a choice of one. */
    types: types.map((type): [key: string, name: string] => [type.type_key, typeName(type)]),
    typeOf,
    groupOf,
    assemblies,
    hrs,
    /** Whether there is a position with this id. */
    has(id: string) {
      ids ??= new Set(positions.map(position => position.id));
      return ids.has(id);
    },
    /** How far a position is, in %. */
    pct: ({ id }: Position) => doneOf.get(String(id)) ?? 0,

    /** The position with the weight of all its pieces. */
    recalc: <P extends Position>(position: P): P => ({
      ...position,
      weight_total_kg: toNumber(position.qty) * toNumber(position.weight_unit_kg) * assemblies(position),
    }),

    totals(rows: readonly Position[]): Totals {
      const totals = { kg: 0, hrs: 0, pct: 0, count: rows.length };
      let tracked = 0;
      for (const row of rows) {
        totals.kg += posQty(row, 'kg');
        totals.hrs += hrs(row);
        const done = doneOf.get(String(row.id));
        if (done === undefined) continue;
        const weight = toNumber(row.weight_total_kg) || 1;
        tracked += weight;
        totals.pct += weight * done;
      }
      if (tracked) totals.pct /= tracked;
      return totals;
    },

    /** What a search looks through, in the order of the positions. */
    texts() {
      texts ??= positions.map(position => {
        const { pos_no, profile, assembly, material, tags_json } = position;
        return foldTr([pos_no, profile, assembly, material, tags_json, groupOf(position)?.tags_json].join(' '));
      });
      return texts;
    },
  };
}

export type Filter = {
  text: string;
  /** An imported list; empty for all. */
  list: string;
  type: string;
};

export function visibleRows(calc: Calculator, { text, list, type }: Filter): Position[] {
  const searched = foldTr(text.trim());
  const texts = searched ? calc.texts() : [];
  return calc.positions.filter(
    (position, i) =>
      (!list || String(position.stueckliste_id) === list) &&
      (!type || position.type_key === type) &&
      (!searched || texts[i]?.includes(searched)),
  );
}

/** The rows of each assembly, both in the order of the rows. The key is empty for those without one. */
export const byAssembly = (rows: readonly Position[]) => groupedBy(rows, ({ assembly }) => assembly ?? '');

/** What the whole project needs of a position number. */
export type RollupEntry = {
  pos_no: string;
  /** These four are the first row's. */
  profile: string;
  material: string;
  length_mm: number;
  unit_kg: number;
  qty: number;
  kg: number;
  /** Names of assemblies. */
  usedIn: Set<string>;
  /** The same number stands for different parts. */
  mixed: boolean;
};

export function rollup(rows: readonly Position[], { assemblies }: Pick<Calculator, 'assemblies'>): RollupEntry[] {
  const entries = new Map<string, RollupEntry>();
  for (const row of rows) {
    const pos_no = String(row.pos_no ?? '').trim() || t('(poz no yok)');
    const profile = row.profile ?? '';
    const length_mm = toNumber(row.length_mm);
    const pieces = toNumber(row.qty) * assemblies(row);
    // Where only the weight of all pieces is known, each has its share.
    const unit_kg = toNumber(row.weight_unit_kg) || (pieces && toNumber(row.weight_total_kg) / pieces);
    let entry = entries.get(pos_no);
    if (!entry) {
      const found = { qty: 0, kg: 0, usedIn: new Set<string>(), mixed: false };
      entry = { pos_no, profile, material: row.material ?? '', length_mm, unit_kg, ...found };
      entries.set(pos_no, entry);
    }
    entry.qty += pieces;
    entry.kg += pieces * unit_kg;
    if (row.assembly) entry.usedIn.add(row.assembly);
    const isLonger = length_mm && entry.length_mm && Math.abs(length_mm - entry.length_mm) > 0.5;
    if (isLonger || (profile && entry.profile && profile !== entry.profile)) entry.mixed = true;
  }
  return sortNatural([...entries.values()], entry => entry.pos_no);
}
