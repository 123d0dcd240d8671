import { useEffect } from 'react';
import { t } from '@/core/texts';
import { preloadXlsx } from '@/platform/xlsx';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import type { SteelBase } from '@/steel/model';
import { Lists } from './Lists';
import { usePackLists } from './usePackLists';

/** What was packed before there was a board: the lists to the site and to the coater. */
export function PackLists({ pid }: { pid: number }) {
  const lists = usePackLists(pid);
  const { query } = lists;
  useEffect(preloadXlsx, []);

  const count = query.data?.raw.packlists?.length;
  const sub = count === undefined ? '' : t('{n} paket', { n: count });
  return (
    <DataPage<SteelBase> q={query} head={<PageHead pid={pid} title={t('Sevkiyat ve Kaplama Listeleri')} sub={sub} />}>
      {base => <Lists {...{ pid, base, lists }} />}
    </DataPage>
  );
}
