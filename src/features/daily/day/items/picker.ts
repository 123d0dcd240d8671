import { foldTr } from '@/core/order';
import { isFinished, partKey, searchText } from '../dayForm';
import type { DayHost } from '../host';
import type { DayPart } from '../records';

export type Wanted = {
  search: string;
  /** A type key; empty for all. */
  type: string;
  /** Also parts that the other company makes. */
  isAnySite: boolean;
};

/** So few that nobody waits for them. */
const AT_ONCE = 1000;

/** Its head is a key of the server's texts. */
export type Found = { head: 'day.found' | 'day.recent' | 'day.open_parts'; parts: DayPart[] };

type Ready = { part: DayPart; text: string; rank: string };

/** Finds parts to book among thousands, at each key: their order and the texts to search are worked out once. */
export function partPicker({ list, parts, record }: Pick<DayHost, 'list' | 'parts' | 'record'>) {
  const { steps, type_names } = list;
  const { recent, site } = record;
  const dates = new Map(recent.map(({ key, date }) => [key, date]));
  const ready: Ready[] = [];

  /** Those booked lately come first, then those that aren't finished. */
  const readied = (part: DayPart): Ready => ({
    part,
    text: searchText(part, type_names),
    rank: `${dates.get(partKey(part)) ?? ''}${isFinished(part, steps) ? 0 : 1}`,
  });

  /** Gets some more parts ready to be searched. False when all are. */
  function prepare(): boolean {
    const next = list.parts.slice(ready.length, ready.length + AT_ONCE);
    ready.push(...next.map(readied));
    if (ready.length < list.parts.length) return true;
    if (next.length) ready.sort((a, b) => (a.rank > b.rank ? -1 : a.rank < b.rank ? 1 : 0));
    return false;
  }

  function find({ search, type, isAnySite }: Wanted): Found {
    const isOffered = (part: DayPart) => isAnySite || !site || !part.site || part.site === site;
    const text = foldTr(search.trim());
    if (text || type) {
      while (prepare());
      const found = ready.filter(
        each => each.text.includes(text) && (!type || each.part.type_key === type) && isOffered(each.part),
      );
      return { head: 'day.found', parts: found.map(({ part }) => part) };
    }
    const known = recent.flatMap(({ key }) => parts.get(key) ?? []).filter(isOffered);
    if (known.length) return { head: 'day.recent', parts: known };
    return { head: 'day.open_parts', parts: list.parts.filter(part => isOffered(part) && !isFinished(part, steps)) };
  }

  return { find, prepare };
}
