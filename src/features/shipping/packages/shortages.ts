import { isSet, toNumber } from '@/core/figures';
import type { ShippingBoot, ShippingUnit } from '../records';

/** Whether less of a part arrived than was sent. */
export const isShort = ({ got, n }: Pick<ShippingUnit, 'got' | 'n'>) =>
  isSet(got) && toNumber(got) < toNumber(n) - 0.0005;

/** Parts of received packages that didn't arrive, or not all. */
export const shortUnits = ({ packs }: ShippingBoot) =>
  packs.filter(({ st }) => st === 'done').flatMap(pack => pack.units.filter(isShort).map(unit => ({ pack, unit })));

/** Parts that came back from a package and need another truck. */
export const returnedUnits = ({ ready, oos, waiting }: ShippingBoot) =>
  [
    ...[...ready, ...oos].map(unit => ({ unit, isEarly: false })),
    ...waiting.map(unit => ({ unit, isEarly: true })),
  ].filter(({ unit }) => unit.back);

/** The number beside the tab. */
export const shortageCount = (boot: ShippingBoot) => shortUnits(boot).length + returnedUnits(boot).length;
