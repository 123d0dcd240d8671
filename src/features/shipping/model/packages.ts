import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { quantityParse } from '@/core/quantities';
import type { Fault } from '@/core/server/webDict';
import type { ShippingBoot, ShippingPackage, ShippingStockItem } from '../records';
import { shippingNumber } from './formats';
import { shippingPlanRows, shippingRowKey } from './plans';

/** Of a part or product: whether it goes along, and how many as typed. Without a word, a part goes with all its pieces. */
export type PackChoice = { isOn?: boolean; n?: string };

/** By `shippingRowKey` and `shippingProductKey`. */
export type PackChoices = Record<string, PackChoice>;

/** What is to go into a new package. */
export type ShippingPackageDraft = {
  choices: PackChoices;
  eta: string;
  /** 0: from all plans, and what is on none. */
  plan: number;
};

export const shippingProductKey = ({ product_id }: Pick<ShippingStockItem, 'product_id'>) => `std|${product_id}`;

/** The number that the next package will probably get. */
export function shippingNextNo({ packs }: Pick<ShippingBoot, 'packs'>): string {
  const last = Math.max(0, ...packs.map(({ no }) => Number(/\d+(?=\s*$)/.exec(no)?.[0] ?? 0)));
  return `L-${String(last + 1).padStart(2, '0')}`;
}

const wanted = (typed: string | undefined, all: unknown) =>
  typed === undefined ? toNumber(all) : quantityParse(typed);

function chosen(boot: ShippingBoot, { choices, plan }: ShippingPackageDraft) {
  const rows = shippingPlanRows(boot)
    .filter(row => !plan || row.plan === plan)
    .map(row => ({ ...row, choice: choices[shippingRowKey(row.plan, row.unit)] }));
  return {
    units: rows
      .filter(({ choice }) => choice?.isOn !== false)
      .map(({ choice, unit }) => ({ unit, n: wanted(choice?.n, unit.n) })),
    std: chosenProducts(boot, choices),
  };
}

/** The standard products that go into the next package, from whichever truck that is made. */
export const chosenProducts = ({ std_stock }: Pick<ShippingBoot, 'std_stock'>, choices: PackChoices) =>
  std_stock
    .map(product => ({ product, choice: choices[shippingProductKey(product)] }))
    .filter(({ choice }) => choice?.isOn)
    .map(({ choice, product }) => ({ product, n: wanted(choice?.n, product.stock) }));

/** The body of `create`. */
export function shippingPackageBody(boot: ShippingBoot, draft: ShippingPackageDraft) {
  const { units, std } = chosen(boot, draft);
  return {
    units: units.map(({ unit, n }) => ({ key: unit.key, n: toNumber(n) })).filter(({ n }) => n > 0),
    std: std.map(({ product, n }) => ({ product_id: product.product_id, n: toNumber(n) })).filter(({ n }) => n > 0),
    eta: draft.eta,
    plan: draft.plan,
  };
}

export function shippingPackageError(boot: ShippingBoot, draft: ShippingPackageDraft): Fault | null {
  if (!draft.eta) return ['p5.ship.err.eta'];
  const { units, std } = chosen(boot, draft);
  // What is no number is not within the limit either.
  const unit = units.find(({ unit, n }) => !((n ?? 0) <= toNumber(unit.n) + 0.0005))?.unit;
  if (unit) return ['p5.ship.err.toomany', { u: unit.label, n: shippingNumber(unit.n) }];
  const product = std.find(({ product, n }) => !((n ?? 0) <= toNumber(product.stock) + 0.001))?.product;
  if (product) return ['p5.ship.err.stock', { u: product.code }];
  const body = shippingPackageBody(boot, draft);
  return body.units.length || body.std.length ? null : ['p5.ship.err.empty'];
}

/** Whether a package is still what the user sees. */
export const shippingPackUnchanged = (shown: ShippingPackage, fresh?: ShippingPackage) =>
  !!fresh && isSame([fresh.st, fresh.units, fresh.std], [shown.st, shown.units, shown.std]);
