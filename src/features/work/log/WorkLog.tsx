import { useEffect, useState } from 'react';
import { useData } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { Loading } from '@/ui/Loading';
import { Entries } from './Entries';
import { Filters } from './Filters';
import { fittingFilters, keepFilters, readFilters, type WorkLogFilters, workLogQuery } from './filters';
import { readWorkLog } from './records';
import { WorkTabs } from './WorkTabs';

/** Who has entered which progress, and when. */
export default function WorkLog() {
  const { pid } = useHere();
  return <WorkLogPage key={pid} pid={pid} />;
}

function WorkLogPage({ pid }: { pid: number }) {
  const dict = useWebDict('hg.', 'common.');
  const [{ filters, page }, setAsked] = useState(() => ({ filters: readFilters(), page: 1 }));
  const path = workLogQuery(pid, filters, page);
  const query = useData(async () => ({ path, log: readWorkLog(await api(path)) }), [path], {
    focus: true,
    offline: path,
  });

  function ask(next: WorkLogFilters, nextPage = 1) {
    keepFilters(next);
    setAsked({ filters: next, page: nextPage });
  }

  useEffect(() => {
    const fitting = query.data ? fittingFilters(filters, query.data.log) : filters;
    if (!isSame(fitting, filters)) ask(fitting);
  }, [query.data]);

  // Its tabs and dates stand there as soon as the texts do, whatever becomes of the first load.
  return (
    <DataPage
      q={{ ...query, data: { loaded: query.data } }}
      dict={dict}
      head={<PageHead pid={pid} title={wt('hg.nav_yapilan_is') || ' '} />}
    >
      {({ loaded }) => (
        <>
          <WorkTabs pid={pid} page="log" />
          <Filters log={loaded?.log} filters={filters} onChange={ask} />
          {loaded?.path === path ? (
            <Entries
              log={loaded.log}
              isFiltered={Object.values(filters).some(Boolean)}
              onPage={next => ask(filters, next)}
            />
          ) : (
            !query.err && <Loading />
          )}
        </>
      )}
    </DataPage>
  );
}
