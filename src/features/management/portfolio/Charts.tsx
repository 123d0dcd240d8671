import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { asNumber, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { FirstRows } from '@/kit/FirstRows';
import { EmptyText } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { BarsChart, Legend, LineChart } from '@/shared/charts/native';
import { TrText } from '@/ui/TrText';
import type { PortfolioData, PortfolioProject } from './records';
import { FEW, nameOf, share } from './rules';

/** How the projects went, week by week. */
export const Charts = memo(function Charts({ data }: { data: PortfolioData }) {
  const curves = data.projects.filter(({ curve }) => curve.labels.length);
  return (
    <Panel flush title={wt('pf.mg.charts')}>
      <Sec title={wt('pf.mg.c_curve')}>
        <TrText style={[WT.note, styles.hint]}>{wt('pf.mg.c_curve_h')}</TrText>
        {curves.length ? (
          <FirstRows
            rows={curves}
            first={FEW}
            stretch={1}
            gap={16}
            draw={project => <Curve key={project.id} project={project} />}
          />
        ) : (
          <EmptyText>{wt('pf.fc.no_data')}</EmptyText>
        )}
      </Sec>
      <Sec title={wt('pf.mg.c_hours')}>
        <TrText style={[WT.note, styles.hint]}>{wt('pf.mg.c_hours_h')}</TrText>
        <Hours hours={data.hours} />
      </Sec>
      <Sec last title={wt('pf.mg.c_ncr')}>
        <TrText style={[WT.note, styles.hint]}>{wt('pf.mg.c_ncr_h')}</TrText>
        <BarsChart
          o={{
            labels: data.ncr.labels,
            xTitle: wt('pf.kw'),
            int: true,
            height: 210,
            series: [
              { name: wt('pf.mg.c_new'), color: W.indT, values: data.ncr.new },
              { name: wt('pf.mg.c_closed'), color: '#2E8B6E', values: data.ncr.done },
            ],
          }}
        />
      </Sec>
    </Panel>
  );
});

function Curve({ project }: { project: PortfolioProject }) {
  const { pct, plan_pct, fc, fc_sub, curve } = project;
  const { labels, years, plan, actual, today } = curve;
  const forecast = `${wt('pf.fc')}: ${fc && fc !== '—' ? `${fc} ` : ''}${fc_sub}`;
  const isPast = (week: number) => today === null || today === undefined || week <= today;
  return (
    <View>
      <TrText style={WT.bodyB}>{nameOf(project)}</TrText>
      <TrText style={WT.cap}>
        {dotted(`${share(pct, 1)} / ${wt('pf.plan_short')} ${share(plan_pct)}`, !!fc_sub && forecast)}
      </TrText>
      <LineChart
        o={{
          labels,
          sub: years,
          xTitle: wt('pf.kw'),
          unit: '%',
          yMax: 100,
          height: 170,
          today,
          compare: true,
          legend: false,
          series: [
            { name: wt('pf.plan_short'), kind: 'plan', values: plan },
            {
              name: wt('pf.mg.c_actual'),
              kind: 'actual',
              end: true,
              values: actual.map((value, week) => (isPast(week) ? value : null)),
            },
          ],
        }}
      />
    </View>
  );
}

function Hours({ hours: { labels, years, shop, site, plan } }: Pick<PortfolioData, 'hours'>) {
  const series = { name: wt('pf.mg.c_actual'), color: W.indT };
  const rounded = (value: unknown) => {
    const hours = asNumber(value);
    return hours === null ? null : Math.round(hours);
  };
  return (
    <>
      <Legend
        items={[
          { ...series, box: true },
          { name: wt('pf.plan_short'), kind: 'plan' },
        ]}
      />
      <BarsChart
        o={{
          labels,
          sub: years,
          xTitle: wt('pf.kw'),
          unit: wt('pf.h'),
          int: true,
          height: 210,
          legend: false,
          planLabel: wt('pf.plan_short'),
          series: [
            {
              ...series,
              values: labels.map((_, week) => Math.round(toNumber(shop[week]) + toNumber(site[week]))),
              plan: plan.map(rounded),
            },
          ],
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({ hint: { marginBottom: 8 } });
