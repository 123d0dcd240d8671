import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { LoadFailed } from '@/shell/frame/LoadFailed';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { EmptyText } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { Loading } from '@/ui/Loading';
import { albumOf, firstTab, type TabKey } from './album';
import { Lightbox, type Viewing } from './Lightbox';
import { readPhotos } from './records';
import { TabPage } from './TabPage';

const NO_QUERIES: Partial<Record<TabKey, string>> = {};

export function ProjectPhotos({ pid }: { pid: number }) {
  const album = useData(async () => albumOf(readPhotos(await api(`/api/fotograflar.php?a=get&pid=${pid}`))), [pid], {
    focus: true,
    key: `photos|${pid}`,
  });
  const [chosen, setChosen] = useState<TabKey | null>(null);
  const [selected, setSelected] = useState<string | null>(null);
  /** Where the way back leads. */
  const [left, setLeft] = useState('');
  const [queries, setQueries] = useState(NO_QUERIES);
  const [viewing, setViewing] = useState<Viewing | null>(null);

  function choose(next: TabKey) {
    setChosen(next);
    setSelected(null);
    setLeft('');
  }

  function select(key: string | null) {
    setLeft(selected ?? '');
    setSelected(key);
  }

  const head = <PageHead pid={pid} title={wt('fo.title')} />;
  const { refreshing, refresh: onRefresh } = album;
  if (!album.data) {
    return (
      <Page refreshing={refreshing} onRefresh={onRefresh}>
        {head}
        {album.err ? <LoadFailed err={wt('fo.err_load')} onRetry={onRefresh} /> : <Loading />}
      </Page>
    );
  }
  if (!Object.values(album.data.sources).some(Boolean)) {
    return (
      <Page refreshing={refreshing} onRefresh={onRefresh}>
        {head}
        <Panel>
          <EmptyText>{wt('fo.no_src')}</EmptyText>
        </Panel>
      </Page>
    );
  }

  const tab = chosen ?? firstTab(album.data);
  return (
    <>
      <TabPage
        key={`${tab} ${selected}`}
        pid={pid}
        album={album.data}
        tab={tab}
        onTab={choose}
        selected={selected}
        onSelect={select}
        start={left}
        query={queries[tab] ?? ''}
        onQuery={query => setQueries({ ...queries, [tab]: query })}
        onOpen={setViewing}
        refreshing={refreshing}
        onRefresh={onRefresh}
      />
      {viewing && <Lightbox pid={pid} {...viewing} onClose={() => setViewing(null)} />}
    </>
  );
}
