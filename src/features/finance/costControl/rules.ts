/*
 * Works out how categories, entries and shipments are named, coloured and ordered. It reads the
 * data without changing it, and the names follow the current language.
 */
import { isSet, toNumber } from '@/core/figures';
import { compareNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { numberText } from '@/core/written';
import { col } from '@/shared/charts/series';
import type { CostControl, CostEntry, Shipment } from './records';

const defOf = ({ costs }: CostControl, code: string) => costs.defs.find(each => each.code === code);

export function categoryName(data: CostControl, code: string): string {
  // Asked first, so labour takes its name from the dictionary even if the server defines one.
  if (code === 'labour') return wt('ml.cat_labour');
  const def = defOf(data, code);
  // An empty name counts as missing: then the Turkish one stands in, and at last the code.
  return def?.[lang()] || def?.tr || code;
}

export const categoryColor = (data: CostControl, code: string) => col(defOf(data, code)?.color ?? '#7D8796');

const hours = (value: unknown) => numberText(toNumber(value), toNumber(value) % 1 ? 1 : 0);

export const entryTitle = ({ title, wk }: CostEntry) =>
  wk ? wt('ml.hours_t', { k: wk.k, a: hours(wk.shop), b: hours(wk.site) }) : title || '—';

/**
 * A number, so that the sort can subtract: 1 comes before 0.
 */
const isDue = ({ gone, v }: Shipment) => Number(!!gone && !isSet(v));

/** First those that have left and lack their cost; then the latest. */
export const shipmentsInTurn = (shipments: Shipment[]) =>
  [...shipments].sort((a, b) => isDue(b) - isDue(a) || compareNatural(b.d ?? '', a.d ?? ''));
