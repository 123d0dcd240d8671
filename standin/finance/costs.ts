import type { ProjectCosts } from '@/features/dashboard/records';
import { days, hoursOf } from '../daily/days';
import { manualHours } from '../daily/manual';
import type { Day } from '../daily/records';
import { today } from '../days';
import { people } from '../people/people';
import type { Person } from '../people/records';
import { purchases } from '../purchasing/purchases';
import type { Purchase } from '../purchasing/records';
import { purchaseTypes } from '../purchasing/register';
import type { State } from '../state';
import { sum } from '../sum';
import { budgetOf, finances, rateOf, ratesOf } from './finances';
import { COST_CATEGORIES, type CostCode, type ErpFigure } from './records';

/** Something that was spent. `id` is that of its day, hours, purchase, packing list or item. */
export type CostLine = {
  src: 'day' | 'hours' | 'buy' | 'ship' | 'item';
  id: string | number;
  category: string;
  date: string;
  amount: number;
  /** Of work. */
  hours?: number;
};

export const wageOf = (state: State, pid: number, day: Day) => hoursOf(day) * rateOf(state, pid, day.area, day.site);

/** Where a purchase is charged to. */
export const categoryOf = (state: State, { ptype }: Purchase) =>
  purchaseTypes(state).find(({ code }) => code === (ptype || 'diger'))?.cost_cat ?? 'material';

/** All that a project has cost, as it was recorded where it belongs. */
export function costLines(state: State, pid: number): CostLine[] {
  const { items, trucks } = finances(state, pid);
  const work = { category: 'labour' };
  return [
    ...days(state, pid).map(day => {
      const hours = hoursOf(day);
      const id = [day.work_date, day.area, day.site, day.sub].join(' ');
      return { ...work, src: 'day' as const, id, date: day.work_date, hours, amount: wageOf(state, pid, day) };
    }),
    ...manualHours(state, pid)
      .filter(entry => entry.state === 'used')
      .map(({ id, hours, area, sun, to, as_of }) => {
        const amount = hours * rateOf(state, pid, area === 'shop' || area === 'site' ? area : '');
        return { ...work, src: 'hours' as const, id, date: to || sun || as_of || today(), hours, amount };
      }),
    ...purchases(state, pid)
      .filter(({ st }) => st === 'ord' || st === 'recv')
      .map(row => {
        const { id, ord, at, total } = row;
        return {
          src: 'buy' as const,
          id,
          category: categoryOf(state, row),
          date: ord?.date || at || today(),
          amount: total ?? 0,
        };
      }),
    ...state.steel(pid).packlists.flatMap(({ id, ship_date }) => {
      const amount = trucks[id];
      return amount ? { src: 'ship' as const, id, category: 'transport', date: ship_date || today(), amount } : [];
    }),
    ...items.flatMap(({ id, kind, category, date, amount }) =>
      kind === 'actual' ? { src: 'item' as const, id, category, date: date || today(), amount } : [],
    ),
  ];
}

/** The figure of the books that counts for a category: the latest, of two for one day the one saved later. */
export const erpOf = (erp: ErpFigure[], category: CostCode) =>
  erp
    .filter(each => each.category === category)
    .reduce<ErpFigure | undefined>((last, each) => (last && last.as_of > each.as_of ? last : each), undefined);

/** What a project has cost so far, by category and month. */
export function costsOf(state: State, pid: number) {
  const own = finances(state, pid);
  const lines = costLines(state, pid);
  const dates = [...lines.map(({ date }) => date), ...own.erp.map(({ as_of }) => as_of)];
  const months = [...new Set(dates.map(date => date.slice(0, 7)))].sort();

  /** Until the end of a month. The books hold what was spent up to their day. */
  function spent(category: CostCode, month: string) {
    const isIn = (date: string) => date.slice(0, 7) <= month;
    const erp = erpOf(
      own.erp.filter(({ as_of }) => isIn(as_of)),
      category,
    );
    const later = lines.filter(
      line => line.category === category && isIn(line.date) && (!erp || line.date > erp.as_of),
    );
    return (erp?.amount ?? 0) + sum(later, ({ amount }) => amount);
  }

  const cum = Object.fromEntries(COST_CATEGORIES.map(({ code }) => [code, months.map(month => spent(code, month))]));
  const cats = Object.fromEntries(
    COST_CATEGORIES.map(({ code }) => {
      const used = cum[code]?.at(-1) ?? 0;
      const { budget } = budgetOf(own, code);
      const budget_pct = budget ? (100 * used) / budget : null;
      const expected = sum(
        own.items,
        ({ kind, category, amount }) => kind === 'expected' && category === code && amount,
      );
      return [code, { used, expected, budget, budget_pct, over: !!budget && used > budget }];
    }),
  );
  const erp = Object.fromEntries(own.erp.map(({ category }) => [category, erpOf(own.erp, category)?.as_of ?? '']));
  const worked = days(state, pid);
  const waiting = worked.filter(({ status }) => status !== 'approved');
  const isPriced = rateOf(state, pid) > 0;
  return {
    cur: 'EUR',
    defs: COST_CATEGORIES,
    cats,
    monthly: { months, cum, erp },
    total: sum(Object.values(cats), ({ used }) => used),
    budget_total: sum(Object.values(cats), ({ budget }) => budget),
    labour_split: {
      any_rate: ratesOf(state, pid).length > 0,
      no_rate: !isPriced,
      missing: [],
      hours: { tavik_tr: hoursBy(state, worked, 'tavik_tr'), tavik_de: hoursBy(state, worked, 'tavik_de') },
    },
    wait: isPriced ? { hours: sum(waiting, hoursOf), cost: sum(waiting, day => wageOf(state, pid, day)) } : null,
  } satisfies ProjectCosts;
}

/** What the people of a company have worked. */
function hoursBy(state: State, worked: Day[], employer: Person['employer']) {
  const own = people(state).filter(person => person.employer === employer);
  const hoursIn = (area: Day['area']) =>
    sum(worked, day => day.area === area && sum(own, ({ worker_id }) => day.worker_hours[worker_id]));
  return { shop: hoursIn('shop'), site: hoursIn('site') };
}
