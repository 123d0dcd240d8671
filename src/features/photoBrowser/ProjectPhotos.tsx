import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import type { TextsQuery } from '@/ui/Gate';
import { albumOf, firstTab, type TabKey } from './album';
import { Lightbox, type Viewing } from './Lightbox';
import { readPhotos } from './records';
import { TabPage } from './TabPage';

const NO_QUERIES: Partial<Record<TabKey, string>> = {};

export function ProjectPhotos({ pid, dict }: { pid: number; dict: TextsQuery }) {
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

  const err = album.err && wt('fo.err_load');
  const isOn = Object.values(album.data?.sources ?? {}).some(Boolean);
  if (!album.data || !dict.ready || !isOn) {
    return (
      <DataPage q={{ ...album, err }} dict={dict} head={<PageHead pid={pid} title={wt('fo.title') || ' '} />}>
        {() => (
          <Panel>
            <EmptyText>{wt('fo.no_src')}</EmptyText>
          </Panel>
        )}
      </DataPage>
    );
  }

  const tab = chosen ?? firstTab(album.data);
  return (
    <>
      <TabPage
        key={`${tab} ${selected}`}
        pid={pid}
        album={{ ...album, data: album.data }}
        tab={tab}
        onTab={choose}
        selected={selected}
        onSelect={select}
        start={left}
        query={queries[tab] ?? ''}
        onQuery={query => setQueries({ ...queries, [tab]: query })}
        onOpen={setViewing}
        err={err}
      />
      {album.data && viewing && <Lightbox pid={pid} {...viewing} onClose={() => setViewing(null)} />}
    </>
  );
}
