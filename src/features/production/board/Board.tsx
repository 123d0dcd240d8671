import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { serverText, useWebDict } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { type Curves, type ProjectOverview, readOverview } from '@/features/dashboard/records';
import { KpiGrid } from '@/kit/KpiGrid';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { LineChart } from '@/shared/charts/native';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { MoreLink } from '@/shell/links/MoreLink';
import { useHere } from '@/shell/nav/route';
import { loadBase } from '@/steel/base';
import type { SteelBase } from '@/steel/model';
import { TrText } from '@/ui/TrText';
import { hoursChart, progressChart } from './curves';
import { Manpower } from './Manpower';
import { readSpeed, type SpeedReply } from './records';
import { speedTiles } from './speedTiles';
import { boardTiles } from './tiles';

/** How far workshop and site are against plan, and why. */
export default function Board() {
  const { pid } = useHere();
  const dict = useWebDict('gn.', 'ov.');
  const overview = useData(() => api(`/api/overview.php?a=get&pid=${pid}`).then(readOverview), [pid], {
    focus: true,
    offline: `ov|${pid}`,
  });
  const speed = useData(() => api(`/api/speed.php?a=get&pid=${pid}`).then(readSpeed), [pid], {
    focus: true,
    offline: `speed|${pid}`,
  });
  const steel = useData(() => loadBase(pid), [pid], { focus: true, offline: `steel|${pid}` });

  /** A dead connection takes everything away at once: whatever is missing comes back with the figures. */
  const refresh = () => Promise.all([overview.refresh(), speed.refresh(), steel.err && steel.reload()]);

  const size = dict.ready && overview.data && <TrText style={WT.note}>{sizeOf(overview.data, steel.data)}</TrText>;
  return (
    <DataPage
      q={overview}
      dict={dict}
      onRefresh={refresh}
      head={<PageHead title={serverText('gn.proddash', 'Üretim panosu')} right={size} />}
    >
      {data => (
        <>
          <KpiGrid items={boardTiles(data, steel.data)} style={styles.tiles} />
          <Speed pid={pid} speed={speed.data} />
          <Weeks curves={data.curves} base={steel.data} />
        </>
      )}
    </DataPage>
  );
}

function sizeOf({ kpi }: ProjectOverview, steel: SteelBase | null) {
  const units = t('{n} takip birimi', { n: numberText(toNumber(kpi.units_total)) });
  return steel ? `${units} · ${t('{n} poz', { n: numberText(steel.raw.positions?.length ?? 0) })}` : units;
}

function Speed({ pid, speed }: { pid: number; speed: SpeedReply | null }) {
  const tiles = speed && speedTiles(speed);
  return (
    <Panel title={t('PROJE HIZI')} extra={<MoreLink title={t('Hız analizi')} href={`/speed.php?pid=${pid}`} />} flush>
      {tiles?.length ? (
        <KpiGrid items={tiles} style={styles.speeds} />
      ) : (
        <EmptyText>{tiles ? t('Henüz hız hesaplanacak kadar kayıt yok.') : t('Yükleniyor…')}</EmptyText>
      )}
    </Panel>
  );
}

function Weeks({ curves, base }: { curves?: Curves | null; base: SteelBase | null }) {
  if (!curves?.weeks.length) {
    return (
      <Panel>
        <EmptyText>{t('Hafta planı yok — zaman planı ya da aşama tarihleri girilince eğriler çizilir.')}</EmptyText>
      </Panel>
    );
  }
  return (
    <>
      <Panel title={t('İLERLEME — PLAN / GERÇEKLEŞEN')}>
        <LineChart o={progressChart(curves)} />
      </Panel>
      <Panel title={t('SAAT — PLAN / GERÇEKLEŞEN (KÜMÜLATİF)')}>
        <LineChart o={hoursChart(curves)} />
      </Panel>
      <Manpower curves={curves} base={base} />
    </>
  );
}

const styles = StyleSheet.create({
  tiles: { marginBottom: 0 },
  speeds: { marginBottom: 0, borderWidth: 0, borderRadius: 0 },
});
