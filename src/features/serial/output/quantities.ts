import { toNumber } from '@/core/figures';
import { amountText, rounded } from '@/core/numbers';
import type { SeriesHost } from '../base/host';
import { readQuantity } from '../base/quantities';
import type { SerialProduct, SeriesBoot } from '../base/records';
import { figureOf, useDayDraft } from './useDayDraft';

/** Nothing made leaves the field empty: a digit typed beside a 0 would make ten times as much. */
const written = (quantity: number) => amountText(quantity || null);

const read = ({ products, day }: SeriesBoot) =>
  Object.fromEntries(products.map(({ id }) => [id, written(toNumber(day?.qty[id]))]));

/** How much of each product was made on the day, as it is typed. */
export function useQuantities(host: SeriesHost) {
  const nameOf = (key: string) => host.data.products.find(({ id }) => String(id) === key)?.code ?? key;
  const { values, changed, newer, edit, drop, save } = useDayDraft(host, { step: 'work', read, nameOf });
  const textOf = ({ id }: SerialProduct) => values[id] ?? '';

  return {
    changed,
    newer,
    drop,
    textOf,
    write(product: SerialProduct, text: string) {
      const quantity = readQuantity(product, text) ?? 0;
      return Number.isNaN(quantity) ? text : written(quantity);
    },
    type: ({ id }: SerialProduct, text: string) => edit({ [id]: text }),
    /** One more or one less; from a slip on, of nothing. */
    step: (product: SerialProduct, by: 1 | -1) =>
      edit({ [product.id]: written(Math.max(0, rounded(toNumber(figureOf(textOf(product))) + by, 2))) }),
    save: () =>
      save('day_save', (_, own) => ({
        qty: Object.fromEntries(Object.entries(own).map(([id, text]) => [id, figureOf(text)])),
      })),
  };
}
