import { useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { keysOf } from '@/core/keys';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { PdfButton } from '@/kit/PdfButton';
import { Tabs } from '@/kit/Tabs';
import { useNews } from '@/kit/useNews';
import { useTabOfSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { Budgets } from './Budgets';
import { Entries } from './Entries';
import { Income } from './Income';
import { Months } from './Months';
import { type CostControl, readCostControl } from './records';
import { Summary } from './Summary';
import { Tiles } from './Tiles';

const TABS = { sum: Summary, items: Entries, inc: Income, bud: Budgets, mon: Months };

type Tab = keyof typeof TABS;

const isTab = (tab = ''): tab is Tab => Object.hasOwn(TABS, tab);

/** What a project brings in, costs and will have cost. */
export default function Maliyet() {
  const { pid, params } = useHere();
  return <CostPage key={pid} pid={pid} first={isTab(params.hash) ? params.hash : 'sum'} />;
}

function CostPage({ pid, first }: { pid: number; first: Tab }) {
  const dict = useWebDict('ml.', 'rk.', 'cl.', 'eg.', 'kb.', 'yn.', 'common.');
  const [news, tell] = useNews();
  const ask = (action: string, body?: object) =>
    api(`/api/cost.php?a=${action}&pid=${pid}`, body).then(readCostControl);
  const query = useData<CostControl>(() => ask('get'), [pid], { focus: true, offline: `costs|${pid}` });
  const host = usePageHost(query, { tell, post: ask, take: 'reply' });
  const [tab, setTab] = useState(first);
  const leave = useLeaveScreen();
  useTabOfSheet(`costs ${pid}`, () => setTab('items'));
  const Content = TABS[tab];
  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            pid={pid}
            title={wt('ml.title') || ' '}
            sub={wt('ml.lead')}
            right={<PdfButton sm disabled={!query.data} onPress={() => openSite(`/maliyet.php?pid=${pid}#pdf`)} />}
          />
        }
      >
        {data => (
          <>
            <Tiles data={data} />
            <Tabs
              tight
              options={keysOf(TABS).map(key => [key, wt(`ml.tab.${key}`)])}
              value={tab}
              onChange={next => leave(() => setTab(next))}
            />
            {host && <Content {...host} pid={pid} />}
          </>
        )}
      </DataPage>
      {news}
    </>
  );
}
