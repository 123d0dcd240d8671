import { sum, toNumber } from '@/core/figures';
import { NO_FILTER, ncrMatches } from '../model/filter';
import { isOpen } from '../model/names';
import { NCR_CAUSES, NCR_ORIGINS } from '../model/tables';
import type { NcrFilter, NcrListItem } from '../records';

/** How many records there are of each name, in the order in which the names first occur. */
function countsOf(items: readonly NcrListItem[], nameOf: (item: NcrListItem) => string) {
  const counts = new Map<string, number>();
  for (const item of items) counts.set(nameOf(item), (counts.get(nameOf(item)) ?? 0) + 1);
  return counts;
}

const categoryOf = ({ category }: NcrListItem) => category || 'internal';

/** What the register shows of its records. Void ones are listed only when they are asked for. */
export function registerFigures(items: NcrListItem[], filter: NcrFilter) {
  const { st, cat } = filter;
  const found = items.filter(item => ncrMatches(item, filter, false));
  const ofState = { ...NO_FILTER, st };
  const listed = found.filter(item => (item.status !== 'void' || st === 'void') && ncrMatches(item, ofState));
  const shown = cat ? listed.filter(item => categoryOf(item) === cat) : listed;
  return {
    /** Whatever their state and category. */
    found,
    states: countsOf(found, ({ status }) => status).set('late', found.filter(({ late }) => late).length),
    categories: countsOf(listed, categoryOf),
    /** In the server's order, as the printed list has them. */
    shown,
    pinned: shown.filter(({ pinned }) => pinned),
    others: shown.filter(({ pinned }) => !pinned),
  };
}

export type RegisterFigures = ReturnType<typeof registerFigures>;

/** Names with open records that are shown. */
const MOST_NAMES = 8;

const costOf = (items: NcrListItem[]) => sum(items, ({ cost }) => toNumber(cost));

export function ncrStatistics(items: NcrListItem[]) {
  const open = items.filter(isOpen);
  const origins = countsOf(items, ({ origin }) => origin);
  const people = countsOf(open, ({ responsible }) => responsible || '');
  return {
    all: items.length,
    open: open.length,
    cost: costOf(items),
    /** "-" stands for none. */
    causes: [...NCR_CAUSES, '-'].flatMap(cause => {
      const own = items.filter(({ root_cause }) => (root_cause || '-') === cause);
      return own.length ? { cause, count: own.length, cost: costOf(own) } : [];
    }),
    origins: NCR_ORIGINS.flatMap(origin => {
      const count = origins.get(origin);
      return count ? { origin, count } : [];
    }),
    people: [...people].sort(([, a], [, b]) => b - a).slice(0, MOST_NAMES),
  };
}

/** Failed and all inspections of these projects. */
export function failureRate(rates: Record<string, [failed: number, all: number]>, projects: (string | number)[]) {
  const known = projects.flatMap(id => (rates[id] ? [rates[id]] : []));
  const failed = sum(known, rate => toNumber(rate[0]));
  const all = sum(known, rate => toNumber(rate[1]));
  return { failed, all, percent: all ? Math.round((failed / all) * 100) : null };
}
