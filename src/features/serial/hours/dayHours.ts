import { fmtN, n0, sum } from '@/core/figures';
import { decimalParse, decimalText, numCheck } from '@/core/numbers';
import type { SeriesHost } from '../base/host';
import type { SeriesBoot } from '../base/records';
import { useDayDraft } from '../output/useDayDraft';

/** Of a person on a product. */
const keyOf = (product: number, person: number) => `${product} ${person}`;

const idsOf = (key: string) => key.split(' ').map(Number) as [product: number, person: number];

/** What a new person is booked with. */
const FULL_DAY = '8';

function read({ hours }: SeriesBoot) {
  const all: Record<string, number> = {};
  for (const row of hours) {
    const key = keyOf(row.product_id, row.person_id);
    all[key] = (all[key] ?? 0) + n0(row.hours);
  }
  return Object.fromEntries(Object.entries(all).map(([key, each]) => [key, decimalText(each)]));
}

/** An empty field is 0. */
const parse = (text: string | null | undefined) => (text == null ? null : (decimalParse(text) ?? 0));

/** Who worked on the products of a day, and how long, as it is typed. */
export function useDayHours(host: SeriesHost) {
  const { workers } = host.boot;
  const { values, changed, newer, edit, drop, save } = useDayDraft(host, { step: 'puantaj', read, parse });
  const people = new Map(workers.map(worker => [worker.id, worker]));

  /** Also who was taken off the product, if somebody else has changed his hours since. */
  const rowsOf = (product: number) =>
    Object.entries(values).flatMap(([key, text]) => {
      const [id, person] = idsOf(key);
      if (id !== product || (text == null && !(key in newer))) return [];
      const { name = `#${person}`, trade } = people.get(person) ?? {};
      return [{ key, person, name, trade, text, isNewer: key in newer, theirs: newer[key] }];
    });

  return {
    changed,
    rowsOf,
    hoursOf: (product: number) => sum(rowsOf(product), ({ text }) => n0(parse(text))),
    type: (key: string, text: string) => edit({ [key]: text }),
    add: (product: number, person: number) => edit({ [keyOf(product, person)]: FULL_DAY }),
    remove: (product: number, person: number) => edit({ [keyOf(product, person)]: null }),
    drop: (key: string) => drop([key]),
    /** All hours of the day, for that is what the server takes. */
    save(done: boolean) {
      numCheck(
        changed.map(key => [people.get(idsOf(key)[1])?.name ?? key, values[key]]),
        decimalParse,
      );
      return save('hours_save', all => ({
        done,
        rows: Object.entries(all).flatMap(([key, text]) => {
          const [product_id, person_id] = idsOf(key);
          const hours = parse(text);
          return hours === null ? [] : [{ product_id, person_id, hours }];
        }),
      }));
    },
  };
}

export type DayHours = ReturnType<typeof useDayHours>;

/** "—" where one of them isn't there. */
export const per = (amount: unknown, by: unknown) => (n0(amount) && n0(by) ? fmtN(n0(amount) / n0(by)) : '—');
