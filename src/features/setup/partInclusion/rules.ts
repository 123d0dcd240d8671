import { sum, toNumber } from '@/core/figures';
import { foldTr, sortNatural } from '@/core/order';
import { tonnesText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { GroupRow, InclusionPart, InclusionRecord } from './records';

const isIn = (code?: string) => code === '1' || code === '3';

/** How far a head covers some parts; `kg` is the weight of those within. */
export type Cover = { inc: number; fix: number; tot: number; kg: number };

/** For each head, in one go: there may be thousands. */
function coversOf({ heads }: InclusionRecord, parts: readonly InclusionPart[]): Cover[] {
  const covers = heads.map(() => ({ inc: 0, fix: 0, tot: parts.length, kg: 0 }));
  for (const { st, kg } of parts) {
    covers.forEach((cover, head) => {
      if (st[head] === '2') cover.fix++;
      if (!isIn(st[head])) return;
      cover.inc++;
      cover.kg += toNumber(kg);
    });
  }
  return covers;
}

/** The end of a text's key: `kp.st_mix`. */
export function coverState({ inc, fix, tot }: Cover) {
  if (inc === tot) return 'in';
  if (inc) return 'mix';
  return fix === tot ? 'fixed' : 'out';
}

type LabelledRow = GroupRow & { label: string };

export type PartGroup = LabelledRow & { parts: readonly InclusionPart[]; kg: number; covers: Cover[] };

const groupOf = (record: InclusionRecord, row: LabelledRow, parts: readonly InclusionPart[]): PartGroup => ({
  ...row,
  parts,
  kg: sum(parts, ({ kg }) => toNumber(kg)),
  covers: coversOf(record, parts),
});

export const labelOf = ({ types }: Pick<InclusionRecord, 'types'>, { kind, value }: Omit<GroupRow, 'id'>) =>
  (kind === 'type' && types[value]) || value;

/** Profiles first, then what goes by its type. */
export function rowsOf(record: InclusionRecord) {
  const rows = record.rows.map(row => ({ ...row, label: labelOf(record, row) }));
  const sorted = sortNatural(rows, ({ label }) => label);
  return [...sorted.filter(({ kind }) => kind === 'profile'), ...sorted.filter(({ kind }) => kind !== 'profile')];
}

export function groupsOf(record: InclusionRecord): PartGroup[] {
  const parts = new Map(record.rows.map(({ id }): [string, InclusionPart[]] => [id, []]));
  for (const part of record.units) parts.get(part.r)?.push(part);
  return rowsOf(record).map(row => groupOf(record, row, parts.get(row.id) ?? []));
}

export const wholeOf = (record: InclusionRecord) =>
  groupOf(record, { id: '', kind: 'type', value: '', label: '' }, record.units);

const packed = (text: string) => foldTr(text).replace(/\s/g, '');

export const findGroups = (groups: readonly PartGroup[], typed: string) =>
  groups.filter(({ label, value }) => packed(`${label} ${value}`).includes(packed(typed)));

type HeadSet = Record<string, 'in' | 'out'>;

/** What is to be done with some parts. `row` is the group they all belong to: later parts of it may follow. */
export type InclusionChange = { keys: ReadonlySet<string>; set: HeadSet; row?: LabelledRow };

type SummaryLine = { text: string; look?: 'strong' | 'warning' };

/** What a change would do now. */
export function summaryOf({ heads, units }: InclusionRecord, { keys, set }: InclusionChange) {
  const chosen = units.filter(({ k }) => keys.has(k));
  let isChange = false;
  const lines = heads.flatMap(({ key, name: h }, head): (SummaryLine | false)[] => {
    const to = set[key];
    if (!to) return [];
    const having = (...codes: string[]) => chosen.filter(({ st }) => codes.includes(st[head] ?? ''));
    const kgOf = (parts: readonly InclusionPart[]) => sum(parts, ({ kg }) => toNumber(kg));
    const [changing, same] = to === 'in' ? [having('0'), having('1', '3')] : [having('1', '3'), having('0', '2')];
    const fixed = to === 'in' ? having('2') : [];
    const begun = to === 'in' ? [] : having('3');
    const within = units.filter(({ st }) => isIn(st[head]));
    const sign = to === 'in' ? 1 : -1;
    isChange ||= changing.length > 0;
    const change = wt(`kp.sum_${to}`, { n: numberText(changing.length), t: tonnesText(kgOf(changing)), h });
    const m = numberText(within.length + sign * changing.length);
    const rest = wt('kp.sum_base', { h, m, u: tonnesText(kgOf(within) + sign * kgOf(changing)) });
    return [
      changing.length > 0 && { text: `${change} ${rest}`, look: 'strong' },
      begun.length > 0 && { text: wt('kp.sum_prog', { n: numberText(begun.length), h }), look: 'warning' },
      same.length > 0 && { text: `${h}: ${wt('kp.sum_same', { n: numberText(same.length) })}` },
      fixed.length > 0 && { text: wt('kp.sum_fixed', { n: numberText(fixed.length), h }), look: 'warning' },
    ];
  });
  return { isChange, lines: lines.filter(line => line !== false) };
}

/** The group that all of these parts belong to. */
export function commonRow(record: InclusionRecord, parts: readonly InclusionPart[]): InclusionChange['row'] {
  const row = record.rows.find(({ id }) => id === parts[0]?.r);
  return row && parts.every(({ r }) => r === row.id) ? { ...row, label: labelOf(record, row) } : undefined;
}

/** Whether later parts of a group follow such a change already. */
export function hasRule({ heads, rules }: InclusionRecord, row: Omit<GroupRow, 'id'>, set: HeadSet) {
  const names = rules.find(({ kind, value }) => kind === row.kind && value === row.value)?.names ?? [];
  return heads.every(({ key, name }) => !set[key] || names.includes(name) === (set[key] === 'out'));
}
