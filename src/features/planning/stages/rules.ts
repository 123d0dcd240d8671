import { foldTr, rangeOfSorted, sortNatural } from '@/core/order';
import type { StagePart } from './records';

export const ALL = '*';

/** `ALL`, or one value. `st` is a stage's code; empty for what has none. */
export type PartFilter = {
  q: string;
  /** The first and the last mark. */
  from: string;
  to: string;
  prof: string;
  zone: string;
  asm: string;
  type: string;
  st: string;
};

export const partFilter = (): PartFilter => ({
  q: '',
  from: '',
  to: '',
  prof: '',
  zone: ALL,
  asm: ALL,
  type: ALL,
  st: ALL,
});

/** The chosen parts by their key, with the stage that each had then. */
export type PartSelection = ReadonlyMap<string, string>;

type Params = { tab?: string; f?: string };
export type StageTab = 'list' | 'parts';

/** What the address says; without a filter there `st` is null. */
export const stageRoute = ({ tab, f }: Params): { tab: StageTab; st: string | null } => ({
  tab: tab === 'parts' ? 'parts' : 'list',
  st: f ? (f === 'none' ? '' : f) : null,
});

/** What there is to choose from. */
export const valuesOf = (parts: readonly StagePart[], field: 'zone' | 'assembly' | 'type') =>
  sortNatural(
    [...new Set(parts.map(part => part[field]))].filter(value => value),
    value => value,
  );

/** Finds the marks from one to another, both included. Thousands are put in order once, when they are first asked for. */
export function markRange(parts: readonly StagePart[]) {
  let sorted: string[] | undefined;
  return (from: string, to: string): ReadonlySet<string> | null => {
    const [first, last] = [foldTr(from.trim()), foldTr(to.trim())];
    if (!first && !last) return null;
    sorted ??= sortNatural([...new Set(parts.map(({ mark }) => foldTr(mark)))], mark => mark);
    return new Set(rangeOfSorted(sorted, mark => mark, first, last));
  };
}

/** All but the search. A part whose stage nobody has made yet counts as having none. */
export function filtered(
  parts: readonly StagePart[],
  { from, to, prof, zone, asm, type, st }: PartFilter,
  known: ReadonlySet<string>,
  range = markRange(parts),
): readonly StagePart[] {
  const marks = range(from, to);
  const profile = foldTr(prof);
  const is = (wanted: string, value: string) => wanted === ALL || wanted === value;
  return parts.filter(
    part =>
      (st ? is(st, part.stage) : !known.has(part.stage)) &&
      is(zone, part.zone) &&
      is(asm, part.assembly) &&
      is(type, part.type) &&
      (!profile || foldTr(part.profile).includes(profile)) &&
      (!marks || marks.has(foldTr(part.mark))),
  );
}
