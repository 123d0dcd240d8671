import { n0 } from '@/core/figures';
import { amountText, cents, numCheck } from '@/core/numbers';
import type { SeriesHost } from '../base/host';
import { readQuantity } from '../base/quantities';
import type { SerialProduct, SeriesBoot } from '../base/records';
import { useDayDraft } from './useDayDraft';

const read = ({ products, day }: SeriesBoot) =>
  Object.fromEntries(products.map(({ id }) => [id, amountText(n0(day?.qty[id]))]));

/** How much of each product was made on the day, as it is typed. An empty field is 0. */
export function useQuantities(host: SeriesHost) {
  const products = new Map(host.boot.products.map(product => [String(product.id), product]));
  const parse = (text: string | null | undefined, id: string) =>
    readQuantity(products.get(id) ?? { unit: '' }, text ?? '') ?? 0;
  const { values, changed, newer, edit, drop, save } = useDayDraft(host, { step: 'work', read, parse });

  return {
    values,
    changed,
    newer,
    drop,
    quantityOf: ({ id }: SerialProduct) => parse(values[id], String(id)),
    type: ({ id }: SerialProduct, text: string) => edit({ [id]: text }),
    /** One more or one less; from a slip on, of nothing. */
    step: ({ id }: SerialProduct, by: 1 | -1) =>
      edit({ [id]: amountText(Math.max(0, cents((parse(values[id], String(id)) || 0) + by))) }),
    save() {
      for (const id of changed) numCheck([[products.get(id)?.code ?? id, values[id]]], text => parse(text, id));
      return save('day_save', (_, own) => ({
        qty: Object.fromEntries(Object.entries(own).map(([id, text]) => [id, parse(text, id)])),
      }));
    },
  };
}
