import { confirm } from '@/core/dialogs';
import { sum } from '@/core/figures';
import { t } from '@/core/texts';
import { unhurried } from '@/core/unhurried';
import { percentText } from '@/core/written';
import { loadBase } from './base';
import { building } from './model';
import { posQty } from './parts';
import type { Area, ProductType, SteelBaseReply } from './records';
import { normShop, normSite, typeFinder } from './types';

/** What there is of a type in a unit, as its planned hours count it. */
export function typeQty({ types, positions }: SteelBaseReply, key: string, unit: string) {
  const typeOf = typeFinder(types);
  return sum(positions ?? [], position =>
    typeOf(position.type_key)?.type_key === key ? posQty(position, unit, true) : 0,
  );
}

/**
 * How many units of `to` make one of `from`, over all parts of a type: with its speed times that, a type that is counted
 * in another unit keeps its planned hours. 0 where there is nothing to go by.
 */
export function unitRatio(steel: SteelBaseReply, key: string, from: string, to: string) {
  if (from === to) return 1;
  const before = typeQty(steel, key, from);
  return before && typeQty(steel, key, to) / before;
}

/** A type as it is stored, counted in another unit: its planned hours stay. */
export function inOtherUnit(steel: SteelBaseReply, stored: ProductType, unit: string): Partial<ProductType> {
  const { norm_hours, norm_hours_shop, norm_hours_site } = stored;
  const before = stored.unit || 'kg';
  if (unit === before) return { unit: stored.unit, norm_hours, norm_hours_shop, norm_hours_site };
  const ratio = unitRatio(steel, stored.type_key, before, unit);
  const [shop, site] = [normShop, normSite].map(norm => (ratio ? norm(stored) / ratio : 0)) as [number, number];
  return { unit, norm_hours: shop + site, norm_hours_shop: shop, norm_hours_site: site };
}

/** Part types decide how far the whole project is: asks before a change that moves it by more than a point. */
export async function mayRecount(steel: SteelBaseReply, types: ProductType[]): Promise<boolean> {
  const why = t('Bu değişiklik tüm projenin ilerlemesini yeniden hesaplar.');
  const question = (title: string) => confirm(title, why, t('Yine de kaydet')) as Promise<boolean>;
  // Shares set by hand are reckoned with by the server alone.
  if (steel.progress_pct != null) return question(t('İlerleme değişebilir'));
  const { progress: before } = await unhurried(building(steel));
  const { progress: after } = await unhurried(building({ ...steel, types }));
  if (Math.abs(after - before) <= 1) return true;
  return question(t('İlerleme {a} → {b}', { a: percentText(before), b: percentText(after) }));
}

/** The same for a page that hasn't loaded the steel. Without a line the save itself says that it waits. */
export async function mayRecountIn(pid: number, typesOf: (types: ProductType[]) => ProductType[]): Promise<boolean> {
  const base = await loadBase(pid).catch(() => null);
  return !base || mayRecount(base.raw, typesOf(base.raw.types ?? []));
}

/** What an hour should bring of a type; null for no plan. */
type PlannedSpeed = { type: string; area: Area; speed: number | null };

/** The same before planned speeds are changed. */
export const mayPlan = (pid: number, speeds: readonly PlannedSpeed[]) =>
  mayRecountIn(pid, types =>
    types.map(type => {
      const hours = { norm_hours_shop: normShop(type), norm_hours_site: normSite(type) };
      for (const { area, speed } of speeds.filter(own => own.type === type.type_key)) {
        hours[`norm_hours_${area}`] = speed ? 1 / speed : 0;
      }
      return { ...type, ...hours };
    }),
  );
