import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { EmptyList } from '@/kit/EmptyList';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../../day/dayForm';
import type { TabProps } from '../../tab';
import { type DailyWeek, type ManualHourEntry, readWeek } from '../records';
import { HoursForm } from './HoursForm';
import { ManualRow, upTo } from './ManualRow';

/** Hours that come as one figure, for a week, a span or all up to a day. */
export function ManualView({ pid, date, tabs }: TabProps) {
  const query = useData(() => api(`/api/daily.php?a=week&pid=${pid}&date=${date}`).then(readWeek), [pid, date]);
  const [edited, edit, endEdit] = usePageSheet<ManualHourEntry>(`manual hours ${pid}`);
  const [news, tell] = useNews();
  const leave = useLeaveScreen();

  async function remove(entry: ManualHourEntry) {
    const { id } = entry;
    if (!(await confirm(wt('day.m_del_t'), wt('day.m_del_q'), wt('common.delete'), true))) return;
    await decide({
      shown: query.data,
      look: query.look,
      find: now => now?.manual.find(each => each.id === id),
      wanted: null,
      // Whether they count follows from the others.
      besides: ['state', 'why'],
      send: () => query.change(() => api(`/api/daily.php?a=manual_delete&pid=${pid}`, { id })),
    });
    forgetSheets<ManualHourEntry>(`manual hours ${pid}`, each => each.id === id);
    if (edited?.id === id) endEdit();
  }

  return (
    <>
      <DataPage
        q={query}
        head={
          <PageHead title={wt('day.tab_manual')} pid={pid}>
            {tabs}
          </PageHead>
        }
      >
        {week => (
          <>
            <TrText style={WT.note}>{wt('day.manual_hint2')}</TrText>
            <KpiGrid style={{ marginBottom: 0 }} items={tilesOf(week)} />
            {week.can_approve && (
              <HoursForm
                key={edited?.id}
                {...{ pid, week, query, tell }}
                entry={edited ?? undefined}
                onClose={endEdit}
              />
            )}
            <Panel flush title={wt('day.m_list')}>
              {week.manual.map(each => (
                <ManualRow
                  key={each.id}
                  entry={each}
                  edit={week.can_approve && (() => leave(() => edit(each)))}
                  remove={() => remove(each)}
                />
              ))}
              {!week.manual.length && <EmptyList none={wt('day.m_none')} noMatch={null} done={null} />}
            </Panel>
          </>
        )}
      </DataPage>
      {news}
    </>
  );
}

function tilesOf({ project_total }: DailyWeek) {
  const { total, src } = project_total ?? {};
  const tile = (label: string, hours: unknown, note?: string) => ({
    label,
    main: [[shortHours(toNumber(hours))] as const],
    subs: [{ t: note }],
  });
  return [
    tile(wt('day.c_project'), total),
    tile(wt('day.c_sys'), src?.sys),
    tile('ERP', src?.erp, src?.erp_to ? upTo(src.erp_to) : ''),
  ];
}
