import { useEffect, useMemo } from 'react';
import { useData } from '@/core/data/useData';
import { useWebDict, wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { useStable } from '@/kit/useStable';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { DetailSheet } from './DetailSheet';
import { EntrySheet } from './EntrySheet';
import { LogView } from './LogView';
import type { DismantlingLog, DismantlingRow } from './records';
import { askLog } from './requests';
import { onDay } from './rules';
import { NO_PHOTOS } from './useEntry';

/** Without a row it is a new entry: the so-and-so-manyth in a row, after what became of the one before. */
type Open = { row?: DismantlingRow; place?: number; news?: string };

/** What is taken down on a site, piece after piece. */
export default function Demontaj() {
  const { pid, params } = useHere();
  const isNewDue = useLinkRef(!!params.new);
  const dict = useWebDict('dm.', 'common.');
  const query = useData(() => askLog<DismantlingLog>(pid, 'get'), [pid], {
    focus: true,
    offline: `dismantling|${pid}`,
  });
  const photos = useDraft(`dismantling photos ${pid}`, NO_PHOTOS, {
    question: null,
    waitsAt: { href: `/demontaj.php?pid=${pid}` },
  });
  const [open, show, close] = usePageSheet<Open>(`dismantling ${pid}`);
  const [banner, tell] = useNews();
  // The list is drawn again only for another log.
  const data = useMemo(() => query.data && onDay(query.data, query.day), [query.data, query.day]);
  const log = dict.ready ? data : null;

  useEffect(() => {
    if (!log || !isNewDue.current) return;
    isNewDue.current = false;
    if (log.can && !open) show({});
  }, [log]);

  function finish(news = '', isNext = false) {
    if (isNext) return show({ place: (open?.place ?? 0) + 1, news });
    close();
    if (news) tell(news);
  }

  const openRow = useStable((row: DismantlingRow) => show({ row }));
  // As it is by now; what somebody else has deleted stays until the sheet is closed.
  const row = log?.rows.find(({ id }) => id === open?.row?.id) ?? open?.row;

  const add = !!log?.can && <Button kind="pri" icon="plus" title={wt('dm.new')} onPress={() => show({})} />;
  return (
    <>
      <DataPage
        q={{ ...query, data }}
        dict={dict}
        head={<PageHead pid={pid} title={wt('dm.title') || ' '} right={add} />}
      >
        {shown => <LogView log={shown} waiting={Object.keys(photos.values).join()} onOpen={openRow} />}
      </DataPage>
      {banner}
      {log && open && !log.can && row && <DetailSheet pid={pid} row={row} onClose={close} />}
      {log?.can && open && (
        <EntrySheet
          key={row?.id ?? `new ${open.place}`}
          news={open.news}
          onDone={finish}
          {...{ pid, log, query, row, photos }}
        />
      )}
    </>
  );
}
