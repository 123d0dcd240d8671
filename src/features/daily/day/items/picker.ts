import { foldTr } from '@/core/order';
import { isFinished, partKey } from '../dayForm';
import type { DayPart } from '../records';
import type { DayView } from '../view';

export type Wanted = {
  search: string;
  /** A type key; empty for all. */
  type: string;
  /** Also parts that the other company makes. */
  isAnySite: boolean;
};

/** Its head is a key of the server's texts. */
export type Found = { head: 'day.found' | 'day.recent' | 'day.open_parts'; parts: DayPart[] };

/** Finds parts to book among thousands, at each key: their order and the texts to search are worked out once. */
export function partPicker({ list, parts, record }: Pick<DayView, 'list' | 'parts' | 'record'>) {
  const { steps, type_names } = list;
  const { recent, site } = record;
  const dates = new Map(recent.map(({ key, date }) => [key, date]));
  let ready: { part: DayPart; text: string }[] | undefined;

  /** Those booked lately come first, then those that aren't finished. */
  function rank() {
    const ranked = list.parts.map(part => {
      const text = foldTr([part.label, part.descr, type_names[part.type_key ?? '']].join(' '));
      return { part, text, rank: `${dates.get(partKey(part)) ?? ''}${isFinished(part, steps) ? 0 : 1}` };
    });
    return ranked.sort((a, b) => (a.rank > b.rank ? -1 : a.rank < b.rank ? 1 : 0));
  }

  const prepare = () => (ready ??= rank());

  function find({ search, type, isAnySite }: Wanted): Found {
    const isOffered = (part: DayPart) => isAnySite || !site || !part.site || part.site === site;
    const text = foldTr(search.trim());
    if (text || type) {
      const found = prepare().filter(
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
