import { useEffect, useState } from 'react';
import { attempt } from '@/core/attempt';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { useWebDict, wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Tabs } from '@/kit/Tabs';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { Loading } from '@/ui/Loading';
import { TrText } from '@/ui/TrText';
import { Deeds } from './Deeds';
import { Filters } from './Filters';
import { HeadCounts } from './HeadCounts';
import type { Open, SafetyHost, Tab } from './host';
import { IncidentList } from './incidents/IncidentList';
import { askSafety, findRecord, has, isShownIn, type SafetySet, type View, viewOf } from './requests';
import { ALL_RECORDS, NO_FILTERS, type Filters as SafetyFilters } from './rules';
import { Sheets } from './Sheets';
import { Statistics } from './statistics/Statistics';
import { TrainingList } from './trainings/TrainingList';

const TABS: Record<string, Tab> = { tr: 'tr', stat: 'stat' };

/** Safety at work, of a project or of the whole company: what has happened, who was trained, and the figures. */
export default function Safety() {
  const { pid, params } = useHere();
  const mayOpen = useMayOpen();
  const certs = `/certs.php${pid ? `?pid=${pid}` : ''}`;
  const [tab, setTab] = useState<Tab>(TABS[params.tab ?? ''] ?? 'inc');
  const [view, setView] = useState<View>({ pid, scope: 0, year: 0 });
  const [filters, setFilters] = useState(NO_FILTERS);
  const [sheet, open, close] = usePageSheet<Open>(`safety ${pid}`);
  const dict = useWebDict('hse.', 'gn.', 'common.');
  const query = useData(() => askSafety(view, 'list'), [pid, view.scope, view.year], {
    focus: true,
    offline: `safety|${Object.values(view).join('|')}`,
  });
  const set = dict.ready ? query.data : null;

  const linked = useLinkRef(toNumber(params.id));
  useEffect(() => {
    const id = linked.current;
    if (!set || !id) return;
    linked.current = 0;
    if (!sheet) attempt(openLinked(set, id));
  }, [set]);

  /** A link names a record, not its year. */
  async function openLinked(now: SafetySet, id: number) {
    const kind = tab === 'inc' ? 'incident' : 'training';
    const there = await findRecord(now, kind, id);
    if (!there) return say(t('Bu kayıt artık yok.'));
    setView(there.view);
    open({ sheet: kind, id });
  }

  function narrow(change: Partial<SafetyFilters>, to: Tab = tab) {
    setTab(to);
    setFilters({ ...filters, ...change });
  }

  const show: SafetyHost['show'] = (kind, reply, of) => {
    const id = toNumber(reply.id);
    const there = viewOf(reply, of);
    setTab(kind === 'incident' ? 'inc' : 'tr');
    open({ sheet: kind, id });
    if (has(reply, kind, id)) return setView(reply.view);
    if (!isShownIn(reply, there)) setView(there);
    // Not everybody sees what he has reported.
    else say(wt('common.saved'));
  };

  const page = usePageHost(query, { post: (action, body) => askSafety(view, action, body), take: 'reply' });
  const host: SafetyHost | null = set &&
    page && {
      ...page,
      noProject: filters.noProject,
      async lookFor(kind, id) {
        const now = await page.look();
        return (await findRecord(now, kind, id)) ?? now;
      },
      open,
      show,
    };
  const isShown = isSame(set?.view, view);

  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={wt('hse.title') || ' '} />}>
        {() =>
          host && (
            <>
              <HeadCounts set={host.data} tab={tab} filters={filters} onChange={narrow} />
              <TrText style={WT.note}>{wt(pid ? 'hse.lead_project' : 'hse.lead')}</TrText>
              <Tabs
                options={[
                  ['inc', wt('hse.tab_inc')],
                  ['tr', wt('hse.tab_tr')],
                  ['stat', wt('hse.tab_stat')],
                  ...(mayOpen(certs) ? [['cert', wt('gn.certreg') || t('Sertifika kaydı')] as const] : []),
                ]}
                value={tab}
                onChange={next => (next === 'cert' ? openHref(certs) : setTab(next))}
              />
              <Deeds host={host} tab={tab} />
              <Filters set={host.data} tab={tab} view={view} filters={filters} onView={setView} onChange={narrow} />
              {!isShown ? (
                // Another year or project is on its way; a failure shows at the foot.
                !query.err && <Loading />
              ) : tab === 'inc' ? (
                <IncidentList
                  set={host.data}
                  filters={filters}
                  onOpen={open}
                  onClear={narrow}
                  onYear={year => {
                    setView({ ...view, year });
                    // Those of all companies were counted.
                    narrow({ ...ALL_RECORDS, status: 'open' });
                  }}
                />
              ) : tab === 'tr' ? (
                <TrainingList set={host.data} filters={filters} onOpen={open} onClear={narrow} />
              ) : (
                <Statistics set={host.data} noProject={filters.noProject} onOpen={open} />
              )}
            </>
          )
        }
      </DataPage>
      {host && sheet && <Sheets host={host} open={sheet} onClose={close} />}
    </>
  );
}
