import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money, percentText } from '@/core/written';
import { KpiGrid, type KpiTile } from '@/kit/KpiGrid';
import { COST_CATS, type CostControl } from './records';
import { categoryName } from './rules';

/** Without a contract there is no profit, and with one there may be none to tell yet. */
function profitTile({ revenue, profit }: CostControl): KpiTile {
  const { kar, few, at } = profit ?? {};
  const label = wt('ml.k.pl');
  if (!revenue.contract_set) return { label, main: [['—']], subs: [{ t: wt('ml.k.no_bed') }] };
  const isKnown = kar !== null && kar !== undefined;
  const share = isKnown && toNumber(revenue.total) !== 0 && (toNumber(kar) / toNumber(revenue.total)) * 100;
  const reason = isKnown
    ? share !== false && wt('ml.k.pl_s', { p: percentText(share) })
    : !!few && wt(`yn.kar.few_${few}`);
  return {
    label,
    main: [[isKnown ? money(kar, 'whole') : wt('yn.kar.few')]],
    bad: isKnown && toNumber(kar) < 0,
    subs: [{ t: dotted(reason, !!at && wt('yn.u.at', { t: at.slice(11, 16) })), good: isKnown && toNumber(kar) >= 0 }],
  };
}

/** How the project stands, in five figures. */
export function Tiles({ data }: { data: CostControl }) {
  const { revenue, costs, forecast } = data;
  const { assumed_other, assumed_pct, rate_fallback } = forecast;
  const budget = toNumber(costs.budget_total);
  const over = COST_CATS.filter(code => costs.cats[code]?.over).map(code => categoryName(data, code));
  return (
    <KpiGrid
      style={{ marginBottom: 0 }}
      items={[
        {
          label: wt('ml.k.rev'),
          main: [[revenue.contract_set ? money(revenue.total, 'whole') : wt('ml.k.no_bed')]],
          bad: !revenue.contract_set,
          subs: [{ t: wt('ml.k.rev_s') }],
        },
        {
          label: wt('ml.k.cost'),
          main: [[money(costs.total, 'whole')]],
          subs: [
            {
              t: budget
                ? wt('ml.k.cost_s', { p: percentText((toNumber(costs.total) / budget) * 100) })
                : wt('ml.k.cost_nb'),
            },
          ],
        },
        {
          label: wt('ml.k.fin'),
          main: [[money(forecast.te, 'whole')]],
          subs: [
            {
              t: dotted(
                wt('ml.k.fin_s'),
                !!assumed_other && wt('ml.k.fin_as', { p: percentText(toNumber(assumed_pct) || 15) }),
                !!toNumber(rate_fallback) && wt('ml.k.fin_rate', { v: money(rate_fallback) }),
              ),
            },
          ],
        },
        profitTile(data),
        {
          label: wt('ml.k.over'),
          main: [[over.length]],
          bad: over.length > 0,
          subs: [{ t: over.join(', ') || wt('ml.k.none'), bad: over.length > 0 }],
        },
      ]}
    />
  );
}
