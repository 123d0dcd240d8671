import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { AlertBox, NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { openReport } from '@/shared/report/openReport';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { areaText } from '../timesheet/texts';
import { HoursChart } from './HoursChart';
import { HowPlanned } from './HowPlanned';
import { hoursReport } from './hoursReport';
import { hourTiles } from './hourTiles';
import { PeriodCards } from './PeriodCards';
import { hourArea, hourPeriods, latestPeriods, type Mode, periodTitle } from './periods';
import { type HoursSummaryData, readHours } from './records';

/** More weeks than these are shown as months where the whole project is. */
const MOST_WEEKS = 26;

/** How the hours of a project stand against its plan. */
export default function HoursSummary() {
  const { pid, params } = useHere();
  const dict = useWebDict('hg.', 'common.');
  const query = useData(() => api(`/api/hours.php?a=summary&pid=${pid}`).then(readHours), [pid], {
    focus: true,
    offline: `hours summary|${pid}`,
  });
  const title = wt('hg.nav_saat_ozeti') || ' ';
  return (
    <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={title} sub={wt('hg.hs_lead')} />}>
      {data => <Hours pid={pid} data={data} area={params.area} />}
    </DataPage>
  );
}

/** `area` is the one of the link that led here. */
function Hours({ pid, data, area: linked }: { pid: number; data: HoursSummaryData; area?: string }) {
  const [view, setView] = useState<Mode | 'all'>('w');
  const [choice, setChoice] = useState<string>();
  const project = useSession().me?.projects.find(({ id }) => id === pid);
  const { rows, this_mon: monday, dates } = data;

  const area = hourArea(data, choice ?? linked);
  const areas: Area[] = area ? [area] : ['shop', 'site'];
  const mode = view === 'm' || (view === 'all' && rows.length > MOST_WEEKS) ? 'm' : 'w';
  const periods = hourPeriods(rows, mode);
  const charted = view === 'all' ? periods : latestPeriods(periods, monday);
  const [first, last] = [charted[0], charted.at(-1)];

  return (
    <>
      <SegTabs
        full
        value={view}
        onChange={setView}
        options={[
          ['w', wt('hg.pj_week')],
          ['m', wt('hg.month')],
          ['all', wt('hg.hs_all')],
        ]}
      />
      {data.areas.length === 1 && area ? (
        <TrText style={WT.note}>{areaText(area)}</TrText>
      ) : (
        <SegTabs
          full
          value={area}
          onChange={setChoice}
          options={[
            ['', wt('common.all')],
            ['shop', areaText('shop')],
            ['site', areaText('site')],
          ]}
        />
      )}
      <Row>
        {data.puantaj && (
          <Button
            title={wt('hg.hs_to_puantaj')}
            onPress={() => openHref(`/puantaj.php?pid=${pid}${area && `&area=${area}`}`)}
          />
        )}
        <PdfButton
          disabled={!periods.length}
          onPress={() => openReport(hoursReport(data, { periods, areas, mode, project }))}
        />
      </Row>
      {!dates?.shop && !dates?.site ? (
        <AlertBox>{wt('hg.hs_no_dates')}</AlertBox>
      ) : (
        dates.src === 'project' && <NoteBox>{wt('hg.hs_dates_est')}</NoteBox>
      )}
      <HowPlanned data={data} />
      <KpiGrid style={styles.tiles} items={hourTiles(data, areas)} />
      <Panel
        title={wt(view === 'all' ? 'hg.hs_all' : `hg.hs_last12${mode}`)}
        lead={first && last && `${periodTitle(first)} – ${periodTitle(last)}`}
      >
        <HoursChart periods={charted} areas={areas} monday={monday} />
      </Panel>
      <PeriodCards periods={periods} groups={area ? [area] : [...areas, 'tot']} monday={monday} />
    </>
  );
}

const styles = StyleSheet.create({ tiles: { marginBottom: 0 } });
