import { memo } from 'react';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { EmptyText } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { BarsChart } from '@/shared/charts/native';
import { shade } from '@/shared/charts/svgText';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { PortfolioData } from './records';
import { eur, shareOf } from './rules';

/** Where the money of all projects went. */
export const Costs = memo(function Costs({ data: { cost_cats, projects } }: { data: PortfolioData }) {
  if (!cost_cats) return null;
  const { total, over_color } = cost_cats;
  const cats = cost_cats.defs.filter(({ code }) => toNumber(total[code]) > 0);
  const costed = projects.filter(({ money, cat_used }) => toNumber(money?.cost_raw) > 0 && cat_used);
  const all = sum(cats, ({ code }) => toNumber(total[code]));
  return (
    <Panel flush title={wt('pf.mg.c_cost')} lead={wt('pf.mg.c_cost_h')}>
      <Sec title={wt('pf.mg.c_cost_proj')}>
        {costed.length && cats.length ? (
          <BarsChart
            o={{
              horizontal: true,
              stacked: true,
              labels: costed.map(({ label }) => label),
              notes: costed.map(({ money }) =>
                toNumber(money?.budget_total)
                  ? `${wt('pf.mg.c_budget')} ${shareOf(money?.cost_raw, money?.budget_total)}`
                  : null,
              ),
              labelW: 90,
              fmt: eur,
              series: cats.map(({ code, label, color }) => ({
                name: label,
                color,
                values: costed.map(({ cat_used }) => toNumber(cat_used?.[code])),
              })),
            }}
          />
        ) : (
          <EmptyText>{wt('pf.mg.c_cost_none')}</EmptyText>
        )}
        {projects.map(
          ({ id, label, money }) =>
            !!money?.over && (
              <TrText key={id} style={[WT.cap, { color: over_color ? shade(over_color) : W.red }]}>
                <TrText style={{ fontFamily: F.b }}>{label}</TrText> {wt('pf.mg.over', { c: money.over })}
              </TrText>
            ),
        )}
      </Sec>
      <Sec last title={wt('pf.mg.c_cost_tot')}>
        <TrText style={[WT.note, { marginBottom: 8 }]}>{wt('pf.mg.c_cost_tot_h', { v: eur(all) })}</TrText>
        {cats.length ? (
          <BarsChart
            o={{
              horizontal: true,
              legend: false,
              labels: cats.map(({ label = '' }) => label),
              notes: cats.map(({ code }) => shareOf(total[code], all)),
              fmt: eur,
              series: [
                {
                  name: wt('pf.mg.cost'),
                  values: cats.map(({ code }) => toNumber(total[code])),
                  colors: cats.map(({ color }) => color),
                },
              ],
            }}
          />
        ) : (
          <EmptyText>{wt('pf.mg.c_cost_none')}</EmptyText>
        )}
      </Sec>
    </Panel>
  );
});
