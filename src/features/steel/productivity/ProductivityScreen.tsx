import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { today } from '@/core/dates';
import { rnum, sum } from '@/core/figures';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { ProjectOverview } from '@/features/dashboard/records';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { KpiGrid } from '@/shell/kit/KpiGrid';
import { AlertBox, Loading } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { Gate } from '@/ui/Gate';
import { loadBase } from '../base';
import { areaTile, overallTile } from '../overviewTiles';
import type { ProductivityReply, ProgressHistoryReply } from '../screenRecords';
import { CoatingPanel } from './CoatingPanel';
import { HistoryPanel } from './HistoryPanel';
import { OutputPanel } from './OutputPanel';
import { PeriodPanel } from './PeriodPanel';
import { quickPeriod } from './period';
import { hoursOf } from './sums';
import { TypesPanel } from './TypesPanel';

export default function ProductivityScreen() {
  const { pid } = useHere();
  // The figures of one project never stand under another.
  return <Productivity key={pid} pid={pid} />;
}

function Productivity({ pid }: { pid: number }) {
  const [period, setPeriod] = useState(() => quickPeriod('30', today()));
  const { from, to } = period;
  const dict = useWebDict('gn.');

  const base = useData(() => loadBase(pid), [pid]);
  const overview = useData(() => api<Partial<ProjectOverview>>(`/api/overview.php?a=get&pid=${pid}`), [pid], {
    focus: true,
  });
  const booked = useData(
    async () => {
      const reply = await api<ProductivityReply>(`/api.php?action=steel_productivity&pid=${pid}`, { from, to });
      return { from, to, hours: hoursOf(reply) };
    },
    [pid, from, to],
    { focus: true },
  );
  const history = useData(
    () => api<ProgressHistoryReply>(`/api.php?action=steel_progress_history&pid=${pid}`, { limit: 200 }),
    [pid],
    { focus: true },
  );
  const refresh = () => Promise.all([booked.refresh(), overview.refresh(), history.refresh()]);

  const title = dict.ready ? t('Verimlilik') : ' ';
  if (!base.data) {
    return (
      <Page refreshing={base.refreshing} onRefresh={base.refresh}>
        <PageHead title={title} />
        {base.err ? (
          <Panel bodyStyle={styles.failed}>
            <AlertBox title={t('Yüklenemedi')}>{base.err}</AlertBox>
            <Button title={t('Tekrar dene')} onPress={base.reload} />
          </Panel>
        ) : (
          <Loading />
        )}
      </Page>
    );
  }

  const steel = base.data;
  const kpi = overview.data?.kpi;
  // Those of the period before never stand under the new one.
  const hours = booked.data?.from === from && booked.data.to === to ? booked.data.hours : null;
  return (
    <Page refreshing={booked.refreshing || overview.refreshing} onRefresh={refresh}>
      <PageHead
        title={title}
        right={
          <Button
            sm
            icon="doc"
            title={t('Müşteri Raporu')}
            onPress={() => openSite(`/project.php?id=${pid}&tab=verim`)}
          />
        }
      />
      <View style={styles.panels}>
        <PeriodPanel period={period} onChange={setPeriod} err={booked.err} onRetry={booked.reload} />
        {kpi && (
          <KpiGrid
            style={styles.tiles}
            items={[
              overallTile(kpi),
              areaTile(kpi, 'shop'),
              areaTile(kpi, 'site'),
              {
                label: t('TOPLAM SAAT'),
                main: [[rnum(hours && sum([...hours.values()], area => area), 0), t('sa')]],
                subs: [{ t: t('seçili dönem') }],
              },
            ]}
          />
        )}
        <OutputPanel base={steel} hours={hours} />
        <TypesPanel base={steel} />
        <CoatingPanel base={steel} />
        <Gate q={history}>{({ rows = [] }) => <HistoryPanel base={steel} rows={rows} />}</Gate>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  panels: { gap: 16 },
  tiles: { marginBottom: 0 },
  failed: { gap: 12 },
});
