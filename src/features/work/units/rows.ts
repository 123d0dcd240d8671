import { lower, sortNatural } from '@/core/order';
import { DONE, workAreaPct, workByAssembly, workZones } from './model';
import type { WorkDoneData, WorkUnit } from './records';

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

const plain = (text: string | null | undefined) => lower(text ?? '').replace(/\s/g, '');

/** "b12", "ab12cd-3" */
const PART_NUMBER = /^[a-zçğıöşü]{1,2}\d+[a-z]{0,2}(-\d+)?$/;

/** Who types a part number wants that part, not every name that holds the same letters. */
function searchFor(typed: string): (unit: WorkUnit) => boolean {
  const q = plain(typed);
  if (!q) return () => true;
  if (PART_NUMBER.test(q)) return ({ no }) => plain(no).startsWith(q);
  return ({ no, name, prof, asm }) => [no, name, prof, asm].some(text => plain(text).includes(q));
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
    if (pack && !unit.ship.some(({ no }) => no === pack)) return false;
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

export type WorkGroup = { key: string; rows: WorkUnit[] };

/** The rows by their stage or assembly, in the order in which those appear. */
export function workVisibleGroups(data: WorkDoneData, rows: readonly WorkUnit[]): WorkGroup[] {
  const field = workByAssembly(data) ? 'asm' : 'stage';
  const groups = new Map<string, WorkGroup>();
  for (const row of rows) {
    const key = row[field] ?? '';
    const group = groups.get(key) ?? { key, rows: [] };
    groups.set(key, group);
    group.rows.push(row);
  }
  return [...groups.values()];
}
