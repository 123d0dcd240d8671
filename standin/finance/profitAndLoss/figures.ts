import type { CostBlock, PnlMeta, PnlReply } from '@/features/finance/profitAndLoss/records';
import { today } from '../../days';
import { HALL } from '../../sample/projects';
import type { State } from '../../state';
import { store } from '../../store';
import { sum } from '../../sum';
import { type CostLine, costLines, costsOf, erpOf } from '../costs';
import { budgetOf, finances, rateOf } from '../finances';
import { COST_CATEGORIES, type CostItem } from '../records';

type Plan = Pick<PnlMeta, 'pnlCrew' | 'pnlHpd' | 'pnlDpw' | 'pnlTargets'>;

/** How the work of a project is planned, as its controllers see it. */
export const workPlan = store((_, pid: number): Plan => (pid === HALL ? { pnlCrew: 14 } : {}));

const partsOf = (lines: CostLine[]) => {
  const amount = (...from: CostLine['src'][]) => sum(lines, line => from.includes(line.src) && line.amount);
  return { hours: sum(lines, ({ hours }) => hours ?? 0), buy: amount('buy', 'ship'), items: amount('item') };
};

/** What an hour costs on average: of those that count, which are the ones after the day of the books. */
function hourCost(state: State, pid: number) {
  const worked = costLines(state, pid).filter(({ hours }) => hours);
  const { as_of = '' } = erpOf(finances(state, pid).erp, 'labour') ?? {};
  const later = worked.filter(({ date }) => date > as_of);
  const counted = later.length ? later : worked;
  return sum(counted, ({ amount }) => amount) / sum(counted, ({ hours = 0 }) => hours) || rateOf(state, pid);
}

/** The costs as they are reckoned: what the books say until their day, and what has come since. */
function costBlock(state: State, pid: number): CostBlock {
  const own = finances(state, pid);
  const lines = costLines(state, pid);
  const hours = (...from: CostLine['src'][]) => sum(lines, line => from.includes(line.src) && (line.hours ?? 0));
  const { cats, ...costs } = costsOf(state, pid);
  const centres = COST_CATEGORIES.map(({ code }) => {
    const spent = lines.filter(({ category }) => category === code);
    const erp = erpOf(own.erp, code);
    const after = spent.filter(({ date }) => erp && date > erp.as_of);
    const books = erp && { erp: erp.amount, as_of: erp.as_of, after_parts: partsOf(after) };
    const { budget } = budgetOf(own, code);
    return { code, erp, centre: { parts: partsOf(spent), ...books, budget, expected: cats[code]?.expected } };
  });
  const isBooked = ({ category, date }: CostItem) =>
    centres.some(({ code, erp }) => code === category && erp && (date || today()) <= erp.as_of);
  return {
    ...costs,
    cats: Object.fromEntries(centres.map(({ code, centre }) => [code, centre])),
    hours: { total: hours('day', 'hours'), sys: hours('day'), erp: hours('hours') },
    rate: hourCost(state, pid),
    covered_items: own.items.filter(item => item.kind === 'actual' && isBooked(item)).map(({ id }) => id),
    erp_rows: own.erp.map(entry => ({
      ...entry,
      state: erpOf(own.erp, entry.category) === entry ? 'used' : 'replaced',
    })),
  };
}

export function profitAndLoss(state: State, pid: number): PnlReply {
  const { contract, rate, items } = finances(state, pid);
  return {
    meta: { totalPrice: contract, priceUnit: 'EUR', pnlRate: rate, ...workPlan(state, pid) },
    items: items.map(({ date, ...item }) => ({ ...item, item_date: date })),
    costs: costBlock(state, pid),
  };
}
