import { n0, sum } from '@/core/figures';
import { foldTr, sortNatural } from '@/core/order';
import { t } from '@/core/texts';
import type { SteelBase } from '@/features/steel/model';
import { posQty } from '@/features/steel/parts';
import type { AssemblyGroup, Position } from '@/features/steel/records';
import { normHours, typeFinder } from '@/features/steel/types';

export type Totals = { kg: number; hrs: number; pct: number; count: number };

/** What the bill of materials works out of a project's steel. Made once for each base. */
export type Calculator = ReturnType<typeof calculator>;

export function calculator({ raw, units }: Pick<SteelBase, 'raw' | 'units'>) {
  const positions = raw.positions ?? [];
  const groups = new Map(raw.groups?.map(group => [String(group.id), group]));
  const totalOf = new Map(units.flatMap(unit => unit.members.map(({ id }) => [String(id), unit.total])));
  const typeOf = typeFinder(raw.types);
  let texts: string[] | undefined;

  const groupOf = ({ group_id }: Position): AssemblyGroup | undefined => groups.get(String(group_id || ''));
  /** How often the pieces of a position are needed. */
  const assemblies = (position: Position) => n0(groupOf(position)?.qty) || 1;

  function hrs(position: Position) {
    const type = typeOf(position.type_key);
    return type ? posQty(position, type.unit) * normHours(type) : 0;
  }

  return {
    positions,
    typeOf,
    groupOf,
    assemblies,
    hrs,
    /** Whether there is a position with this id. */
    has: (id: string) => totalOf.has(id),
    /** How far a position is, in %. */
    pct: ({ id }: Position) => totalOf.get(String(id)) ?? 0,

    /** The position with the weight of all its pieces. */
    recalc: <P extends Position>(position: P): P => ({
      ...position,
      weight_total_kg: n0(position.qty) * n0(position.weight_unit_kg) * assemblies(position),
    }),

    totals(rows: readonly Position[]): Totals {
      const tracked = rows.filter(({ id }) => totalOf.has(String(id)));
      const weight = (position: Position) => n0(position.weight_total_kg) || 1;
      const done = sum(tracked, position => weight(position) * (totalOf.get(String(position.id)) ?? 0));
      return {
        kg: sum(rows, position => posQty(position, 'kg')),
        hrs: sum(rows, hrs),
        pct: tracked.length ? done / sum(tracked, weight) : 0,
        count: rows.length,
      };
    },

    /** What a search looks through, in the order of the positions. */
    texts() {
      texts ??= searchTexts(positions, groupOf);
      return texts;
    },
  };
}

/** Folded in one go: position by position it would take ten times as long. */
function searchTexts(positions: readonly Position[], groupOf: Calculator['groupOf']): string[] {
  const lines = positions.map(position => {
    const { pos_no, profile, assembly, material, tags_json } = position;
    const text = [pos_no, profile, assembly, material, tags_json, groupOf(position)?.tags_json].join(' ');
    return text.replaceAll('\n', ' ');
  });
  return foldTr(lines.join('\n')).split('\n');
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
export function byAssembly(rows: readonly Position[]): Map<string, Position[]> {
  const groups = new Map<string, Position[]>();
  for (const row of rows) {
    const group = groups.get(row.assembly ?? '');
    if (group) group.push(row);
    else groups.set(row.assembly ?? '', [row]);
  }
  return groups;
}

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
    const pos_no = row.pos_no?.trim() || t('(poz no yok)');
    const profile = row.profile ?? '';
    const length_mm = n0(row.length_mm);
    const unit_kg = n0(row.weight_unit_kg);
    let entry = entries.get(pos_no);
    if (!entry) {
      const found = { qty: 0, kg: 0, usedIn: new Set<string>(), mixed: false };
      entry = { pos_no, profile, material: row.material ?? '', length_mm, unit_kg, ...found };
      entries.set(pos_no, entry);
    }
    const pieces = n0(row.qty) * assemblies(row);
    entry.qty += pieces;
    entry.kg += pieces * unit_kg;
    if (row.assembly) entry.usedIn.add(row.assembly);
    const isLonger = length_mm && entry.length_mm && Math.abs(length_mm - entry.length_mm) > 0.5;
    if (isLonger || (profile && entry.profile && profile !== entry.profile)) entry.mixed = true;
  }
  return sortNatural([...entries.values()], entry => entry.pos_no);
}
