import type { PortfolioProject, ProjectMoney } from '@/features/management/portfolio/records';
import { changeOrders } from '../../claims/changeOrders';
import { otherClaims } from '../../claims/otherClaims';
import { days } from '../../daily/days';
import { earningsOf } from '../../finance/costControl';
import { wageOf } from '../../finance/costs';
import { rateOf } from '../../finance/finances';
import { seesMoney } from '../../finance/rights';
import type { Account, State } from '../../state';
import { sum } from '../../sum';
import type { Speech } from '../../words';
import type { ProjectFigures } from '../projects';

/** Change orders are shown to everybody, their amounts aren't. */
export function moneyOf(
  state: State,
  user: Account,
  figures: ProjectFigures,
  { say, figure, percent }: Speech,
): Pick<PortfolioProject, 'money' | 'nt' | 'cat_used'> {
  const { id, contract, cost, budget, result, tonnes } = figures;
  const orders = [...changeOrders(state, id), ...otherClaims(state, id)];
  const waiting = orders.filter(({ status }) => status === 'sent').length;
  const nt = {
    sub: waiting ? say(`${waiting} yanıt bekliyor`, `${waiting} ohne Antwort`, `${waiting} unanswered`) : '',
  };
  if (!seesMoney(user)) return orders.length ? { nt: { ...nt, appr: figure(orders.length) } } : {};

  const euros = (amount: number) => `${figure(amount)} €`;
  const { costs, revenue } = earningsOf(state, id);
  const extra = sum(days(state, id), day => day.sub && wageOf(state, id, day));
  const labour = costs.cats.labour?.used ?? 0;
  const share = percent((100 * (result ?? 0)) / (Number(revenue.total) || 1));
  const used = percent((100 * cost) / (budget || 1));
  const money: ProjectMoney = {
    cost: euros(cost),
    cost_raw: cost,
    rate_warn: rateOf(state, id)
      ? ''
      : say('Saat ücreti yok: işçilik eksik', 'Kein Stundensatz: Lohn fehlt', 'No hourly rate: labour is missing'),
    cost_sub: labour ? say(`işçilik ${euros(labour)}`, `davon Lohn ${euros(labour)}`, `labour ${euros(labour)}`) : '',
    co_cost: extra
      ? say(`ek işler ${euros(extra)}`, `davon für Nachträge ${euros(extra)}`, `change orders ${euros(extra)}`)
      : '',
    cost_bud: budget
      ? say(`bütçe kullanımı ${used}`, `${used} vom Budget`, `${used} of the budget`)
      : say('Bütçe yok', 'Kein Budget', 'No budget'),
    over: budget && cost > budget ? euros(cost - budget) : '',
    per_t: tonnes && cost ? `${euros(cost / tonnes)}/t` : '',
    result: result === null ? '—' : euros(result),
    result_bad: result !== null && result < 0,
    result_sub: !contract
      ? say('Sözleşme bedeli yok', 'Keine Auftragssumme', 'No contract value')
      : result === null
        ? say('henüz söylenemez', 'noch nicht absehbar', 'too early to tell')
        : say(`gelire oranı ${share}`, `${share} vom Erlös`, `${share} of revenue`),
    budget_total: budget,
  };
  return {
    money,
    cat_used: Object.fromEntries(Object.entries(costs.cats).map(([code, { used }]) => [code, used])),
    ...(orders.length > 0 && {
      nt: { ...nt, money: true, appr: euros(sum(revenue.nt_ok, ({ approved }) => approved)) },
    }),
  };
}
