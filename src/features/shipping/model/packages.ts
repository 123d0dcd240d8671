import { n0 } from '@/core/figures';
import { isSame } from '@/core/isSame';
import type { ShippingBoot, ShippingPackage } from '../records';
import { shippingNumber } from './formats';
import { shippingPlanRows, shippingRowKey } from './plans';
import { type Fault, shippingQuantityNumber } from './typed';

/** What is to go into a new package. */
export type ShippingPackageDraft = {
  /** By `shippingRowKey`: false for parts that stay. */
  selection: Record<string, boolean>;
  /** As typed, by the same key; else all pieces. */
  counts: Record<string, string>;
  /** By product: true for those that go along. */
  products: Record<string, boolean>;
  /** As typed, by product; else the whole stock. */
  productCounts: Record<string, string>;
  eta: string;
  /** 0: from all plans, and what is on none. */
  plan: number;
};

/** The number that the next package will probably get. */
export function shippingNextNo({ packs }: Pick<ShippingBoot, 'packs'>): string {
  const last = Math.max(0, ...packs.map(({ no }) => Number(/\d+(?=\s*$)/.exec(no)?.[0] ?? 0)));
  return `L-${String(last + 1).padStart(2, '0')}`;
}

const wanted = (typed: string | undefined, all: unknown) =>
  typed === undefined ? n0(all) : shippingQuantityNumber(typed);

function chosen(boot: ShippingBoot, { selection, counts, products, productCounts, plan }: ShippingPackageDraft) {
  const rows = shippingPlanRows(boot)
    .filter(row => !plan || row.plan === plan)
    .map(row => ({ ...row, key: shippingRowKey(row.plan, row.unit) }))
    .filter(({ key }) => selection[key] !== false);
  return {
    units: rows.map(({ key, unit }) => ({ unit, n: wanted(counts[key], unit.n) })),
    std: boot.std_stock
      .filter(({ product_id }) => products[product_id])
      .map(product => ({ product, n: wanted(productCounts[product.product_id], product.stock) })),
  };
}

/** The body of `create`. */
export function shippingPackageBody(boot: ShippingBoot, draft: ShippingPackageDraft) {
  const { units, std } = chosen(boot, draft);
  return {
    units: units.map(({ unit, n }) => ({ key: unit.key, n: n0(n) })).filter(({ n }) => n > 0),
    std: std.map(({ product, n }) => ({ product_id: product.product_id, n: n0(n) })).filter(({ n }) => n > 0),
    eta: draft.eta,
    plan: draft.plan,
  };
}

export function shippingPackageError(boot: ShippingBoot, draft: ShippingPackageDraft): Fault | null {
  if (!draft.eta) return ['p5.ship.err.eta'];
  const { units, std } = chosen(boot, draft);
  // What is no number is not within the limit either.
  const unit = units.find(({ unit, n }) => !((n ?? 0) <= n0(unit.n) + 0.0005))?.unit;
  if (unit) return ['p5.ship.err.toomany', { u: unit.label, n: shippingNumber(unit.n) }];
  const product = std.find(({ product, n }) => !((n ?? 0) <= n0(product.stock) + 0.001))?.product;
  if (product) return ['p5.ship.err.stock', { u: product.code }];
  const body = shippingPackageBody(boot, draft);
  return body.units.length || body.std.length ? null : ['p5.ship.err.empty'];
}

/** Whether a package is still what the user sees. */
export const shippingPackUnchanged = (shown: ShippingPackage, fresh?: ShippingPackage) =>
  !!fresh && isSame([fresh.st, fresh.units, fresh.std], [shown.st, shown.units, shown.std]);
