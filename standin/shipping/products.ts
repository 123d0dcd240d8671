import { stockProducts } from '../serial/series';
import type { State } from '../state';
import { textIn } from '../texts/serverTexts';

/** What the series hold, as trucks and packages name it. */
export const stockIn = (state: State, lang?: string) =>
  stockProducts(state).map(({ product: { id, code, name, unit, unit_kg, stock }, serial }) => {
    const unit_l = unit === 'adet' ? undefined : textIn(lang, `p5.ser.u.${unit}`);
    return { product_id: id, code, name, serial, unit, unit_l, kgu: unit === 'kg' ? 1 : unit_kg, stock };
  });

/** The one that is missing from a package, or asked about, as "std:101". */
export const productWith = (state: State, key: string) =>
  stockIn(state).find(({ product_id }) => key === `std:${product_id}`);
