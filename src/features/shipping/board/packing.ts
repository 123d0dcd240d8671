import { useMemo, useSyncExternalStore } from 'react';
import { useLeaveGuard } from '@/core/leaving';
import type { LiveStore } from '@/core/liveStore';
import { ownWork } from '@/core/session/ownWork';
import { type PackChoice, type PackChoices, shippingProductKey } from '../model/packages';
import { shippingPlanRows, shippingRowKey } from '../model/plans';
import type { ShippingBoot } from '../records';

const isProduct = (row: string) => row.startsWith('std|');

const NOTHING: PackChoices = {};

/**
 * What a project's planner has ticked and typed for the next packages. Products end with the app: they stand far from the
 * button, and nobody would remember them in the next package.
 */
export const packings = ownWork(NOTHING, 'packing', choices => {
  const parts = Object.entries(choices).filter(([row]) => !isProduct(row));
  return parts.length ? Object.fromEntries(parts) : NOTHING;
});

/** What is chosen of a row, and how to change it. No other row is drawn again for it. */
export function usePackChoice(store: LiveStore<PackChoices>, row: string) {
  const read = () => store.read()[row];
  const choice = useSyncExternalStore(store.watch, read, read);
  const choose = (change: PackChoice) => store.write({ ...store.read(), [row]: { ...read(), ...change } });
  return [choice ?? {}, choose] as const;
}

type HeldProps = { boot: ShippingBoot; store: LiveStore<PackChoices> };

/** Asks before they are lost with the screen. By itself, as the first tick would draw the whole screen again. */
export function HeldChoices({ boot, store }: HeldProps) {
  // What was chosen of a part that has left its truck is no loss.
  const rows = useMemo(() => {
    const parts = shippingPlanRows(boot).map(({ plan, unit }) => shippingRowKey(plan, unit));
    return new Set([...parts, ...boot.std_stock.map(shippingProductKey)]);
  }, [boot]);
  const isChosen = ([row, { isOn, n }]: [string, PackChoice]) => rows.has(row) && (isOn ?? n) !== undefined;
  const hasAny = () => Object.entries(store.read()).some(isChosen);
  useLeaveGuard(useSyncExternalStore(store.watch, hasAny, hasAny), { forget: () => store.write({}) });
  return null;
}

/** Once a package is made. What was chosen on other trucks stays. */
export function forgetPacked(store: LiveStore<PackChoices>, plan: number) {
  const isOther = ([row]: [string, unknown]) => plan > 0 && !row.startsWith(`${plan}|`) && !isProduct(row);
  store.write(Object.fromEntries(Object.entries(store.read()).filter(isOther)));
}
