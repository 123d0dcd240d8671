import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { today } from '@/core/dates';
import { sum } from '@/core/figures';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { readOverview } from '@/features/dashboard/records';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { loadBase } from '@/steel/base';
import { Gate } from '@/ui/Gate';
import { areaTile, overallTile } from '../overviewTiles';
import { readProductivity, readProgressHistory } from '../records';
import { CoatingPanel } from './CoatingPanel';
import { HistoryPanel } from './HistoryPanel';
import { OutputPanel } from './OutputPanel';
import { PeriodPanel } from './PeriodPanel';
import { quickPeriod } from './period';
import { hoursOf } from './sums';
import { TypesPanel } from './TypesPanel';

export default function ProductivityScreen() {
  const { pid } = useHere();
  const [chosen, choose] = useState(() => quickPeriod('all', today()));
  // "The last seven days" are others tomorrow.
  const current = () => (chosen.k ? quickPeriod(chosen.k, today()) : chosen);
  const choice = chosen.k || `${chosen.from} ${chosen.to}`;
  const dict = useWebDict('gn.');

  const base = useData(() => loadBase(pid), [pid], { focus: true, offline: `steel|${pid}` });
  const overview = useData(() => api(`/api/overview.php?a=get&pid=${pid}`).then(readOverview), [pid], {
    focus: true,
    offline: `ov|${pid}`,
  });
  const booked = useData(
    async () => {
      const { from, to } = current();
      const reply = await api(`/api.php?action=steel_productivity&pid=${pid}`, { from, to });
      return { choice, hours: hoursOf(readProductivity(reply)) };
    },
    [pid, choice],
    { focus: true, offline: `productivity|${pid}|${choice}` },
  );
  const history = useData(
    () => api(`/api.php?action=steel_progress_history&pid=${pid}`, { limit: 200 }).then(readProgressHistory),
    [pid],
    { focus: true, offline: `steel history|${pid}` },
  );
  const refresh = () =>
    Promise.all([!base.data && base.refresh(), booked.refresh(), overview.refresh(), history.refresh()]);

  const kpi = overview.data?.kpi;
  // Those of the period before never stand under the new one.
  const hours = booked.data?.choice === choice ? booked.data.hours : null;
  return (
    <DataPage
      q={{ ...base, refreshing: base.refreshing || booked.refreshing }}
      onRefresh={refresh}
      head={
        <PageHead
          title={dict.ready ? t('Verimlilik') : ' '}
          right={
            base.data && (
              <Button
                sm
                icon="doc"
                title={t('Müşteri Raporu')}
                onPress={() => openSite(`/project.php?id=${pid}&tab=verim`)}
              />
            )
          }
        />
      }
    >
      {steel => (
        <>
          <PeriodPanel period={current()} onChange={choose} err={booked.err} onRetry={booked.reload} />
          {kpi && (
            <KpiGrid
              style={styles.tiles}
              items={[
                overallTile(kpi),
                areaTile(kpi, 'shop'),
                areaTile(kpi, 'site'),
                {
                  label: t('TOPLAM SAAT'),
                  main: [[numberText(hours && sum([...hours.values()], area => area)), t('sa')]],
                  subs: [{ t: t('seçili dönem') }],
                },
              ]}
            />
          )}
          <OutputPanel base={steel} hours={hours} isWhole={chosen.k === 'all'} />
          <TypesPanel base={steel} />
          <CoatingPanel base={steel} />
          <Gate q={history}>{({ rows }) => <HistoryPanel base={steel} rows={rows} />}</Gate>
        </>
      )}
    </DataPage>
  );
}

const styles = StyleSheet.create({
  tiles: { marginBottom: 0 },
});
