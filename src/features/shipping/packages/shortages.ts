import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { ShippingBoot, ShippingPackage, ShippingProductLine, ShippingUnit } from '../records';

/** A standard product as a part of its package. */
const asUnit = ({ product_id, code, name, serial, ...line }: ShippingProductLine): ShippingUnit => ({
  ...line,
  key: `std:${product_id}`,
  label: code,
  name: dotted(name, wt('p5.ship.std'), serial),
});

export const isProduct = ({ key }: ShippingUnit) => key.startsWith('std:');

/** All that is in a package. */
export const linesOf = ({ std, units }: ShippingPackage) => [...std.map(asUnit), ...units];

/** Whether less of a part arrived than was sent. */
export const isShort = ({ got, n }: Pick<ShippingUnit, 'got' | 'n'>) =>
  isSet(got) && toNumber(got) < toNumber(n) - 0.0005;

/** What of received packages didn't arrive, or not all of it. */
export const shortUnits = ({ packs }: ShippingBoot) =>
  packs
    .filter(({ st }) => st === 'done')
    .flatMap(pack =>
      linesOf(pack)
        .filter(isShort)
        .map(unit => ({ pack, unit })),
    );

/** Parts that came back from a package and need another truck. */
export const returnedUnits = ({ ready, oos, waiting }: ShippingBoot) =>
  [
    ...[...ready, ...oos].map(unit => ({ unit, isEarly: false })),
    ...waiting.map(unit => ({ unit, isEarly: true })),
  ].filter(({ unit }) => unit.back);

/** The number beside the tab. */
export const shortageCount = (boot: ShippingBoot) => shortUnits(boot).length + returnedUnits(boot).length;
