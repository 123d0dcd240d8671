import { sum, toNumber } from '@/core/figures';
import { amountText, rounded } from '@/core/numbers';
import { t } from '@/core/texts';
import { shortNumber } from '@/core/written';
import type { SeriesHost } from '../base/host';
import type { SeriesBoot } from '../base/records';
import { figureOf, useDayDraft } from '../output/useDayDraft';

/** Of a person on a product. */
const keyOf = (product: number, person: number) => `${product} ${person}`;

const idsOf = (key: string) => key.split(' ').map(Number) as [product: number, person: number];

/** What a new person is booked with. */
const FULL_DAY = '8';

const MOST = 24;

/** Of the person whom a key names, on all products. */
const dayOf = (all: Record<string, string | null | undefined>, key: string) =>
  sum(Object.keys(all), each => (idsOf(each)[1] === idsOf(key)[1] ? figureOf(all[each]) : 0));

function read({ hours }: SeriesBoot) {
  const all: Record<string, number> = {};
  for (const row of hours) {
    const key = keyOf(row.product_id, row.person_id);
    // What stands once goes back as it came.
    all[key] = key in all ? rounded(toNumber(all[key]) + toNumber(row.hours), 2) : toNumber(row.hours);
  }
  return Object.fromEntries(Object.entries(all).map(([key, each]) => [key, amountText(each)]));
}

export function writeHours(text: string) {
  const hours = figureOf(text);
  return hours >= 0 ? amountText(hours) : text;
}

/** Who worked on the products of a day, and how long, as it is typed. */
export function useDayHours(host: SeriesHost) {
  const people = new Map(host.data.workers.map(worker => [worker.id, worker]));
  const nameOf = (key: string) => people.get(idsOf(key)[1])?.name ?? `#${idsOf(key)[1]}`;
  const { values, changed, newer, edit, drop, save } = useDayDraft(host, { step: 'puantaj', read, nameOf });

  /** Also who was taken off the product, if somebody else has changed his hours since. */
  const rowsOf = (product: number) =>
    Object.entries(values).flatMap(([key, text]) => {
      const [id, person] = idsOf(key);
      if (id !== product || (text == null && !(key in newer))) return [];
      const trade = people.get(person)?.trade;
      return [{ key, person, name: nameOf(key), trade, text, isNewer: key in newer, theirs: newer[key] }];
    });

  return {
    changed,
    rowsOf,
    hoursOf: (product: number) => sum(rowsOf(product), ({ text }) => toNumber(figureOf(text))),
    type: (key: string, text: string) => edit({ [key]: text }),
    add: (product: number, person: number) => edit({ [keyOf(product, person)]: FULL_DAY }),
    remove: (product: number, person: number) => edit({ [keyOf(product, person)]: null }),
    drop,
    /** All hours of the day, for that is what the server takes. */
    save: (done: boolean) =>
      save('hours_save', all => {
        const long = Object.keys(all).find(key => dayOf(all, key) > MOST);
        if (long) throw new Error(t('{n}: bir gün için en fazla {h} saat', { n: nameOf(long), h: MOST }));
        const rows = Object.entries(all).flatMap(([key, text]) => {
          const [product_id, person_id] = idsOf(key);
          return text == null ? [] : [{ product_id, person_id, hours: figureOf(text) }];
        });
        return { done, rows };
      }),
  };
}

export type DayHours = ReturnType<typeof useDayHours>;

/** "—" where one of them isn't there. */
export const per = (amount: unknown, by: unknown) =>
  toNumber(amount) && toNumber(by) ? shortNumber(toNumber(amount) / toNumber(by)) : '—';
