import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { W, WT } from '@/kit/tables';
import { BarsChart, Legend } from '@/shared/charts/native';
import { CoSeg } from '@/shared/rich/CoSeg';
import { kbarItems } from '@/shared/rich/kbarItems';
import type { CoCode } from '@/shared/rich/records';
import { openHref, openSite } from '@/shell/links/openHref';
import { Err } from '@/ui/Err';
import { TrText } from '@/ui/TrText';
import type { HoursChart, NcrChart, PortfolioData } from './records';

type Props = {
  portfolio: PortfolioData;
  /** The chosen company. */
  co: CoCode;
  onChoose: (co: CoCode) => void;
  /** The figures are still those of another company. */
  isOld: boolean;
  /** Why the chosen company's didn't come. */
  err: string;
  onRetry: () => unknown;
};

/** How the group or one of its companies stands. */
export function Portfolio({ portfolio, co, onChoose, isOld, err, onRetry }: Props) {
  const { acts, mgmt, kpis, chart } = portfolio;
  const withCo = (href: string, sign: string) => (portfolio.co ? `${href}${sign}co=${portfolio.co}` : href);
  const controls = acts && (
    <>
      <CoSeg allLabel={wt('pf.co.all')} value={co} onChange={onChoose} />
      {mgmt && (
        <Button
          sm
          title={wt('nav.management')}
          onPress={() => openHref(withCo('/management.php', '?'), wt('nav.management'))}
        />
      )}
      <PdfButton sm onPress={() => openSite(withCo('/home.php?desktop=1', '&'))} />
    </>
  );
  return (
    <Panel title={wt('home.portfolio')} extra={controls}>
      {isOld && err ? (
        <Err text={err} onRetry={onRetry} />
      ) : (
        <View aria-busy={isOld} style={isOld && styles.old}>
          {kpis.length > 0 && <KpiGrid items={kbarItems(kpis)} />}
          {chart && (
            <>
              <TrText style={[WT.h3, styles.title]}>{chart.title}</TrText>
              {chart.kind === 'ncr' ? <NcrBars chart={chart} /> : <HoursBars chart={chart} />}
            </>
          )}
        </View>
      )}
    </Panel>
  );
}

const NcrBars = ({ chart }: { chart: NcrChart }) => (
  <BarsChart
    o={{
      labels: chart.labels,
      xTitle: wt('pf.kw'),
      int: true,
      height: 210,
      series: [
        { name: wt('pf.mg.c_new'), color: W.indT, values: chart.new },
        { name: wt('pf.mg.c_closed'), color: W.ok, values: chart.done },
      ],
    }}
  />
);

function HoursBars({ chart }: { chart: HoursChart }) {
  const { labels, years, name, actual, plan } = chart;
  const color = chart.color || W.indT;
  const planLabel = wt('pf.plan_short');
  return (
    <>
      {plan.length > 0 && (
        <Legend
          items={[
            { name, color, box: true },
            { name: planLabel, kind: 'plan' },
          ]}
        />
      )}
      <BarsChart
        o={{
          labels,
          sub: years,
          xTitle: wt('pf.kw'),
          unit: wt('pf.h'),
          int: true,
          height: 200,
          planLabel,
          series: [{ name, color, values: actual, plan }],
          legend: false,
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  old: { opacity: 0.4 },
  title: { marginBottom: 8 },
});
