import { useMemo } from 'react';
import { serverText, useWebDict } from '@/core/server/webDict';
import { percentText } from '@/core/written';
import type { OverviewKpi } from '@/features/dashboard/records';
import { KpiGrid } from '@/kit/KpiGrid';
import { WT } from '@/kit/tables';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import type { SteelBase } from '@/steel/model';
import { TrText } from '@/ui/TrText';
import { TrackingPanel } from './TrackingPanel';
import { trackingTiles } from './tiles';
import { useTracking } from './useTracking';

/** How far each part of a project is. */
export default function Tracking() {
  const { pid } = useHere();
  const dict = useWebDict('gn.', 'ov.');
  const tracking = useTracking(pid);
  const { steel, kpi, refresh } = tracking;
  return (
    <DataPage
      q={steel}
      dict={dict}
      onRefresh={refresh}
      head={
        <PageHead
          title={serverText('gn.tracking', 'İş takibi')}
          right={kpi && <TrText style={WT.h2}>{percentText(kpi.pct, 2)}</TrText>}
        />
      }
    >
      {base => (
        <>
          {kpi && <Tiles kpi={kpi} base={base} />}
          <TrackingPanel key={pid} pid={pid} base={base} tracking={tracking} />
        </>
      )}
    </DataPage>
  );
}

function Tiles({ kpi, base }: { kpi: OverviewKpi; base: SteelBase }) {
  const tiles = useMemo(() => trackingTiles(kpi, base), [kpi, base]);
  return <KpiGrid line items={tiles} style={{ marginBottom: 0 }} />;
}
