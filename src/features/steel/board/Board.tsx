import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { n0 } from '@/core/figures';
import { num } from '@/core/numbers';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { ProjectOverview } from '@/features/dashboard/records';
import { LineChart } from '@/shared/charts/native';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { KpiGrid } from '@/shell/kit/KpiGrid';
import { MoreLink } from '@/shell/kit/MoreLink';
import { AlertBox, EmptyText } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { WT } from '@/shell/kit/tables';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { loadBase } from '../base';
import type { SteelBase } from '../model';
import { hoursChart, progressChart } from './curves';
import { Manpower } from './Manpower';
import type { SpeedReply } from './records';
import { serverText } from './serverText';
import { speedTiles } from './speedTiles';
import { boardTiles } from './tiles';

export default function BoardScreen() {
  const { pid } = useHere();
  // The figures of one project never stand under another.
  return <Board key={pid} pid={pid} />;
}

/** How far workshop and site are against plan, and why. */
function Board({ pid }: { pid: number }) {
  const dict = useWebDict('gn.', 'ov.');
  const overview = useData(() => api<ProjectOverview>(`/api/overview.php?a=get&pid=${pid}`), [pid], { focus: true });
  const speed = useData(() => api<SpeedReply>(`/api/speed.php?a=get&pid=${pid}`), [pid], { focus: true });
  const steel = useData(() => loadBase(pid), [pid]);

  /** A dead connection takes everything away at once: whatever is missing comes back with the figures. */
  function refresh() {
    if (dict.err) dict.retry();
    return Promise.all([overview.refresh(), speed.refresh(), steel.err && steel.reload()]);
  }

  const failure = dict.err || overview.err;
  const data = dict.ready ? overview.data : null;

  return (
    <Page refreshing={overview.refreshing} onRefresh={refresh}>
      <PageHead
        title={serverText('gn.proddash', t('Üretim panosu'))}
        right={data && <TrText style={WT.r}>{sizeOf(data, steel.data)}</TrText>}
      />
      <View style={styles.parts}>
        {!!failure && (
          <Panel bodyStyle={styles.parts}>
            <AlertBox title={t('Yüklenemedi')}>{failure}</AlertBox>
            <Button title={t('Tekrar dene')} onPress={refresh} />
          </Panel>
        )}
        {!data && !failure && <EmptyText>{t('Yükleniyor…')}</EmptyText>}
        {data && (
          <>
            <KpiGrid items={boardTiles(data, steel.data)} style={styles.tiles} />
            <Speed pid={pid} speed={speed.data} />
            <Weeks Cv={data.curves ?? {}} base={steel.data} />
          </>
        )}
      </View>
    </Page>
  );
}

function sizeOf({ kpi }: ProjectOverview, steel: SteelBase | null) {
  const units = t('{n} takip birimi', { n: num(n0(kpi.units_total)) });
  return steel ? `${units} · ${t('{n} poz', { n: num(steel.raw.positions?.length ?? 0) })}` : units;
}

function Speed({ pid, speed }: { pid: number; speed: SpeedReply | null }) {
  const tiles = speed && speedTiles(speed);
  return (
    <Panel
      title={t('PROJE HIZI')}
      extra={<MoreLink title={t('Hız analizi')} href={`/speed.php?pid=${pid}`} />}
      flush
      compactHeader
    >
      {tiles?.length ? (
        <KpiGrid items={tiles} style={styles.speeds} />
      ) : (
        <EmptyText>{tiles ? t('Henüz hız hesaplanacak kadar kayıt yok.') : t('Yükleniyor…')}</EmptyText>
      )}
    </Panel>
  );
}

function Weeks({ Cv, base }: ComponentProps<typeof Manpower>) {
  if (!Cv.weeks?.length) {
    return (
      <Panel>
        <EmptyText>{t('Hafta planı yok — zaman planı ya da aşama tarihleri girilince eğriler çizilir.')}</EmptyText>
      </Panel>
    );
  }
  return (
    <>
      <Panel title={t('İLERLEME — PLAN / GERÇEKLEŞEN')}>
        <LineChart o={progressChart(Cv)} />
      </Panel>
      <Panel title={t('SAAT — PLAN / GERÇEKLEŞEN (KÜMÜLATİF)')}>
        <LineChart o={hoursChart(Cv)} />
      </Panel>
      <Manpower Cv={Cv} base={base} />
    </>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 14 },
  tiles: { marginBottom: 0 },
  speeds: { marginBottom: 0, borderWidth: 0, borderRadius: 0 },
});
