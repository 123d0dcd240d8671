import { sum, toNumber } from '@/core/figures';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import type { DailyMonths, MonthsRow } from '../records';

type Hours = { hours: number; shop?: number; site?: number };

/** A line of hours by month: of someone, of a stage, or of all. */
export type MonthsLine = {
  key: string;
  name: string;
  trade?: string | null;
  months: Record<string, Hours>;
  shop?: number;
  site?: number;
  total: number;
  kind: 'person' | 'part' | 'sums' | 'total';
};

const both = ({ shop, site }: { shop: unknown; site: unknown }) => ({
  hours: toNumber(shop) + toNumber(site),
  shop: toNumber(shop),
  site: toNumber(site),
});

const byMonth = <T>(months: Record<string, T>, hoursIn: (month: NonNullable<T>) => Hours) =>
  Object.fromEntries(Object.entries(months).flatMap(([month, value]) => (value ? [[month, hoursIn(value)]] : [])));

/** Everyone by name, and under them what the days and the hours entered by hand come to. */
export function peopleLines({ people, months, totals }: DailyMonths): MonthsLine[] {
  const all = (field: 'sys' | 'erp' | 'total' | 'shop' | 'site') =>
    sum(months, month => toNumber(totals[month]?.[field]));
  const totalLine = (field: 'sys' | 'erp' | 'total', name: string, more: Partial<MonthsLine> = {}): MonthsLine => ({
    key: `_${field}`,
    name,
    months: byMonth(totals, month => ({ hours: toNumber(month[field]) })),
    total: all(field),
    kind: 'sums',
    ...more,
  });
  return [
    ...sortNatural(people, ({ name }) => name ?? '').map(({ name, trade, m, shop, site, total }, i): MonthsLine => {
      const sums = { shop: toNumber(shop), site: toNumber(site), total: toNumber(total) };
      return { key: `${name} ${i}`, name: name || '—', trade, months: byMonth(m, both), ...sums, kind: 'person' };
    }),
    totalLine('sys', wt('day.sum_sys')),
    ...(all('erp') > 0.01 ? [totalLine('erp', 'ERP')] : []),
    totalLine('total', wt('day.sum_total'), { shop: all('shop'), site: all('site'), kind: 'total' }),
  ];
}

export const splitLines = (rows: readonly MonthsRow[], nameOf: (row: MonthsRow) => string): MonthsLine[] =>
  rows.map(row => ({
    key: row.key,
    name: nameOf(row),
    months: byMonth(row.m, hours => ({ hours: toNumber(hours) })),
    shop: toNumber(row.shop),
    site: toNumber(row.site),
    total: both(row).hours,
    kind: 'part',
  }));
