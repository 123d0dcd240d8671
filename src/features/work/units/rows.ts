import { sum } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { foldTr, sortNatural } from '@/core/order';
import type { WorkUnit } from '@/steel/workRecords';
import { DONE, workAreaPct, workByAssembly, workZones } from './model';
import type { WorkDoneData } from './records';

export type QuickFilter = 'half' | 'open' | 'done' | '';

/** Which parts to list; what is empty lets all through. */
export type WorkFilter = {
  q: string;
  stage: string;
  type: string;
  zone: string;
  /** The number of a package or load. */
  pack: string;
  quick: QuickFilter;
};

export const NO_FILTER: WorkFilter = { q: '', stage: '', type: '', zone: '', pack: '', quick: '' };

/** Made once for each part: a search looks at all of them with every letter. */
const texts = new WeakMap<WorkUnit, string>();

function textOf(unit: WorkUnit): string {
  const { no, name, prof, asm } = unit;
  const text = texts.get(unit) ?? [no, name, prof, asm].map(plain).join('\n');
  texts.set(unit, text);
  return text;
}

const plain = (text: string | null | undefined) => foldTr(text ?? '').replace(/\s/g, '');

/** "b12", "ab12cd-3" */
const PART_NUMBER = /^[a-z]{1,2}\d+[a-z]{0,2}(-\d+)?$/;

/** Who types a part number wants that part, not every name that holds the same letters. */
function searchFor(typed: string): (unit: WorkUnit) => boolean {
  const q = plain(typed);
  if (!q) return () => true;
  if (PART_NUMBER.test(q)) return unit => textOf(unit).startsWith(q);
  return unit => textOf(unit).includes(q);
}

const QUICK: Record<QuickFilter, (pct: number) => boolean> = {
  half: pct => pct > 0.05 && pct < DONE,
  open: pct => pct < DONE,
  done: pct => pct >= DONE,
  '': () => true,
};

/** The parts to list. Those without work in the area never are. */
export function workRows(data: WorkDoneData, { q, stage, type, zone, pack, quick }: WorkFilter): WorkUnit[] {
  const isFound = searchFor(q);
  return data.units.filter(unit => {
    if (stage && unit.stage !== stage) return false;
    if (type && unit.type !== type) return false;
    if (zone && !workZones(unit).includes(zone)) return false;
    if (pack && !unit.ship.some(place => place?.no === pack)) return false;
    const pct = workAreaPct(data, unit);
    return pct !== null && QUICK[quick](pct) && isFound(unit);
  });
}

/** As they are listed. Done once for each load: sorting thousands of names takes longer than a tap may. */
export function inListOrder(data: WorkDoneData): WorkDoneData {
  if (!workByAssembly(data)) return data;
  const byNumber = sortNatural(data.units, ({ no }) => no);
  const [named, others] = [byNumber.filter(({ asm }) => asm), byNumber.filter(({ asm }) => !asm)];
  return { ...data, units: [...sortNatural(named, ({ asm }) => asm ?? ''), ...others] };
}

export type WorkGroup = {
  /** The code of the stage, or the mark of the assembly. */
  key: string;
  rows: WorkUnit[];
  /** How far they are, cancelled parts left out. */
  mean: number;
  /** All of them: among many, one that is nearly there doesn't show in the mean. */
  isDone: boolean;
};

/** The rows by their stage or assembly, in the order in which those appear. */
export function workVisibleGroups(
  data: WorkDoneData,
  rows: readonly WorkUnit[],
  byAssembly = workByAssembly(data),
): WorkGroup[] {
  const groups = groupedBy(rows, ({ asm, stage }) => (byAssembly ? asm : stage) ?? '');
  return [...groups].map(([key, rows]) => {
    const each = rows.flatMap(row => (row.cancelled ? [] : (workAreaPct(data, row) ?? 0)));
    const mean = sum(each, pct => pct) / (each.length || 1);
    return { key, rows, mean, isDone: each.length > 0 && each.every(pct => pct >= DONE) };
  });
}
