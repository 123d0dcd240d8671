import type { CostControl, CostEntry, Forecast, Revenue } from '@/features/finance/costControl/records';
import { changeOrders } from '../claims/changeOrders';
import { approvedOf, notices, unansweredNotices } from '../claims/notices';
import { otherClaims } from '../claims/otherClaims';
import { manualHours } from '../daily/manual';
import { addDays, mondayOf, stamp, today, weekOf } from '../days';
import { isOver } from '../projects/over';
import { progressOf } from '../projects/progress';
import { isBoss } from '../projects/projectList';
import { grouped, purchases } from '../purchasing/purchases';
import type { Account, State } from '../state';
import { AREAS, unitsOf } from '../steel/figures';
import { overviewOf } from '../steel/overview';
import { weeksOf } from '../steel/weeks';
import { sum } from '../sum';
import { mayWrite } from '../users/rights';
import { type CostLine, costLines, costsOf, erpOf } from './costs';
import { budgetOf, finances, rateOf, USUAL_SHARE } from './finances';
import { COST_CATEGORIES, type CostCode } from './records';

/** For an hour of work where nobody has set a rate. */
const USUAL_RATE = 50;

/** What is added for other costs where no budget says how much, in %. */
const USUAL_OTHER = 15;

/** A project that has hardly begun says nothing about its end. */
const LEAST_PROGRESS = 5;

export const mayWriteCosts = (user: Account) => mayWrite(user, 'finance');

/** What a project earns, costs and will have cost. `result` is null while it says nothing about its end. */
export function earningsOf(state: State, pid: number) {
  const costs = costsOf(state, pid);
  const revenue = revenueOf(state, pid);
  const { plan } = overviewOf(state, pid).curves.hours;
  const plan_hours = plan.at(-1) ?? 0;
  const forecast = forecastOf(state, pid, costs);
  const isKnown = progressOf(state, pid).pct >= LEAST_PROGRESS;
  const result = isKnown ? Number(revenue.total) - Number(forecast.te) : null;
  return { costs, revenue, plan_hours, forecast, result };
}

/** The same with every entry that it is reckoned from. */
export function costControlOf(state: State, user: Account, pid: number): CostControl {
  const own = finances(state, pid);
  const { costs, revenue, plan_hours, forecast, result } = earningsOf(state, pid);
  const ship = state.steel(pid).packlists.map(({ id, no, name, ship_date, status }) => ({
    id,
    no: no ?? id,
    name,
    d: ship_date,
    gone: status !== 'hazirlik',
    v: own.trucks[id] ?? null,
  }));
  const byCode = <T>(value: (code: CostCode) => T) =>
    Object.fromEntries(COST_CATEGORIES.map(({ code }) => [code, value(code)]));
  const all = sum(Object.values(costs.cats), ({ budget }) => budget);
  return {
    today: today(),
    can: { write: mayWriteCosts(user), mgmt: isBoss(user) },
    revenue,
    costs: {
      ...costs,
      budget_src: byCode(code => {
        const { budget, isManual } = budgetOf(own, code);
        return isManual ? 'manual' : budget === null ? undefined : 'auto';
      }),
      budget_auto: byCode(code => budgetOf(own, code).auto),
      budget_share: own.share ?? USUAL_SHARE,
      plan_hours,
      ship,
      ship_missing: ship.filter(({ gone, v }) => gone && v === null).length,
    },
    forecast,
    profit: { kar: result, few: result === null ? 'start' : undefined, at: stamp() },
    items: entriesOf(state, pid),
    dist: all ? byCode(code => (100 * (costs.cats[code]?.budget ?? 0)) / all) : {},
  };
}

/** What the client pays: the contract, and what he has approved beside it. */
function revenueOf(state: State, pid: number): Revenue {
  const { contract, items } = finances(state, pid);
  const claimed = [
    ...changeOrders(state, pid),
    ...otherClaims(state, pid).filter(({ currency }) => currency === 'EUR'),
  ];
  const ordersIn = (...states: string[]) =>
    claimed
      .filter(({ status }) => states.includes(status))
      .map(({ no, title, date, amount, approved, status }) => {
        return { no: no ?? '', title: (title ?? '').replace(`${no} — `, ''), date, amount, approved, status };
      });
  const nt_ok = ordersIn('approved', 'partial');
  const hind_ok = notices(state, pid)
    .filter(({ status, client_ok }) => status !== 'void' && ['approved', 'partial'].includes(client_ok))
    .map(notice => ({ no: notice.no, cat: notice.category, date: notice.date_from, approved: approvedOf(notice) }));
  // What somebody has entered as a change order stands in the register too, once that has any.
  const other = items.filter(({ kind, category }) => kind === 'revenue' && !(nt_ok.length && category === 'nachtrag'));
  return {
    contract_set: !!contract,
    contract,
    nt_ok,
    nt_wait: ordersIn('draft', 'sent'),
    hind_ok,
    hind_wait: unansweredNotices(state, pid).map(({ no, category, date_from, cost_eur }) => {
      return { no, cat: category, date: date_from, amount: cost_eur ?? 0 };
    }),
    other,
    total:
      (contract ?? 0) +
      sum(nt_ok, ({ approved }) => Number(approved)) +
      sum(hind_ok, ({ approved }) => approved) +
      sum(other, ({ amount }) => amount),
  };
}

/** What is still to come: the hours that are left, and of everything else what is expected or the rest of its budget. */
function forecastOf(state: State, pid: number, costs: ReturnType<typeof costsOf>): Forecast {
  const { pct, end } = progressOf(state, pid);
  const rate = rateOf(state, pid);
  const steel = state.steel(pid);
  const weeks = weeksOf(steel, unitsOf(steel));
  const wages = sum(AREAS, area => sum(weeks, ({ plan }) => plan[area]) * (rateOf(state, pid, area) || USUAL_RATE));
  // Costs so far leave out work that nobody has priced.
  const unpriced = rate ? 0 : USUAL_RATE * hoursSinceBooks(state, pid);
  // Of a completed project only what is still expected will come.
  const over = isOver(state, pid);
  const assumed_other = !costs.budget_total && !over;
  const rest = Object.fromEntries(
    COST_CATEGORIES.map(({ code }) => {
      const { used = 0, expected = 0, budget } = costs.cats[code] ?? {};
      const done = code === 'labour' ? unpriced : 0;
      if (over) return [code, done + expected];
      const work = code === 'labour' ? (wages * (100 - pct)) / 100 : 0;
      const left = code === 'labour' ? 0 : Math.max(0, (budget ?? 0) - used);
      return [code, done + work + Math.max(expected, left)];
    }),
  );
  if (assumed_other) {
    rest.other = (rest.other ?? 0) + ((costs.total + sum(Object.values(rest), left => left)) * USUAL_OTHER) / 100;
  }
  const left = sum(Object.values(rest), each => each);
  const months = left ? monthsUntil(end).filter(month => !costs.monthly.months.includes(month)) : [];
  return {
    te: costs.total + left,
    assumed_other,
    assumed_pct: assumed_other ? USUAL_OTHER : 0,
    rate_fallback: rate || (over && !unpriced) ? 0 : USUAL_RATE,
    months,
    per_month: Object.fromEntries(Object.entries(rest).map(([code, left]) => [code, left / (months.length || 1)])),
  };
}

/** What was worked after the day of the books, which hold the cost of all before. */
function hoursSinceBooks(state: State, pid: number) {
  const { as_of = '' } = erpOf(finances(state, pid).erp, 'labour') ?? {};
  return sum(costLines(state, pid), ({ hours, date }) => date > as_of && (hours ?? 0));
}

/** From this month to that of the last day; the next one at least. */
function monthsUntil(end: string) {
  const months: string[] = [];
  let day = `${today().slice(0, 7)}-15`;
  while (months.length < 2 || day.slice(0, 7) <= end.slice(0, 7)) {
    months.push(day.slice(0, 7));
    day = `${addDays(day, 30).slice(0, 7)}-15`;
  }
  return months;
}

/** The latest first. Hours stand together by week. */
function entriesOf(state: State, pid: number): CostEntry[] {
  const { items, erp } = finances(state, pid);
  const lines = costLines(state, pid);
  const bought = new Map(purchases(state, pid).map(row => [row.id, row]));
  const lists = new Map(state.steel(pid).packlists.map(list => [list.id, list]));
  const byHand = new Map(manualHours(state, pid).map(entry => [entry.id, entry.area]));
  const areaOf = ({ src, id }: CostLine) => (src === 'day' ? String(id).split(' ')[1] : byHand.get(Number(id)));
  const weeks = grouped(
    lines.filter(({ src }) => src === 'day' || src === 'hours'),
    ({ date }) => weekOf(mondayOf(date)).k,
  );
  const hours = [...weeks].map(([id, own]): CostEntry => {
    const d =
      own
        .map(({ date }) => date)
        .sort()
        .at(-1) ?? '';
    const { kw, yr } = weekOf(mondayOf(d));
    const hoursIn = (isShop: boolean) => sum(own, line => (areaOf(line) === 'shop') === isShop && line.hours);
    return {
      id,
      src: 'hours',
      kind: 'actual',
      cat: 'labour',
      v: sum(own, ({ amount }) => amount),
      d,
      wk: { k: `${kw}/${yr}`, shop: hoursIn(true), site: hoursIn(false) },
    };
  });
  const entries: CostEntry[] = [
    ...hours,
    ...lines.flatMap(({ src, id, category: cat, date: d, amount: v }): CostEntry[] => {
      const common = { id, kind: 'actual', cat, v, d };
      if (src === 'buy') return [{ ...common, src, title: bought.get(Number(id))?.title }];
      const { no, name } = lists.get(String(id)) ?? {};
      return src === 'ship' ? [{ ...common, src, title: [no, name].filter(Boolean).join(' · ') }] : [];
    }),
    ...items
      .filter(({ kind }) => kind !== 'revenue')
      .map(({ category: cat, amount: v, date: d, ...item }): CostEntry => ({ ...item, src: 'manual', cat, v, d })),
    ...erp.map((figure): CostEntry => {
      const { id, category: cat, amount: v, as_of: d, note: title } = figure;
      return { id, src: 'erp', kind: erpOf(erp, cat) === figure ? 'erp' : 'erp_old', cat, v, d, title };
    }),
  ];
  return entries.sort((a, b) => String(b.d).localeCompare(String(a.d)));
}
