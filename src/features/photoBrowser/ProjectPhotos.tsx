import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import type { TextsQuery } from '@/ui/Gate';
import { albumOf } from './album';
import { Lightbox, type Viewing } from './Lightbox';
import { readPhotos } from './records';
import { TabPage } from './TabPage';
import { useBrowser } from './useBrowser';

export function ProjectPhotos({ pid, dict }: { pid: number; dict: TextsQuery }) {
  const album = useData(async () => albumOf(readPhotos(await api(`/api/fotograflar.php?a=get&pid=${pid}`))), [pid], {
    focus: true,
    key: `photos|${pid}`,
  });
  const browser = useBrowser(album.data);
  const [viewing, setViewing] = useState<Viewing | null>(null);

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

  return (
    <>
      <TabPage
        key={`${browser.tab} ${browser.selected}`}
        pid={pid}
        album={{ ...album, data: album.data, err }}
        browser={browser}
        onOpen={setViewing}
      />
      {viewing && <Lightbox pid={pid} {...viewing} onClose={() => setViewing(null)} />}
    </>
  );
}
