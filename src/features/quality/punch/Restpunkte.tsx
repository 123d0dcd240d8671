import { useEffect, useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { savedMeanwhile } from '@/core/savedMeanwhile';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, shortened, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { ReasonSheet } from '@/kit/ReasonSheet';
import { usePageSheet } from '@/kit/useSheet';
import { useStable } from '@/kit/useStable';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { AcceptanceSheet } from './AcceptanceSheet';
import { DetailSheet } from './DetailSheet';
import { EditSheet } from './EditSheet';
import type { PunchHost } from './host';
import { PunchList } from './PunchList';
import type { PunchItem, PunchSet } from './records';
import { askPunch } from './requests';
import { doneText, wordsOf } from './rules';

const rowIn = ({ rows }: PunchSet, key: string) => rows.find(row => row.key === key);

const endOf = (item: PunchItem) => dotted(doneText(item), item.done_note);

type Open = { sheet: 'item' | 'done'; item: PunchItem } | { sheet: 'new' | 'acceptance'; item?: undefined };

/** What remains to be done before a project is handed over, and after. */
export default function Restpunkte() {
  const { pid, params } = useHere();
  const isNewDue = useLinkRef(!!params.new);
  const dict = useWebDict('rpk.', 'common.');
  const query = useData(() => askPunch(pid, 'get'), [pid], { focus: true, offline: `punch|${pid}` });
  const [sheet, show, close] = usePageSheet<Open>(`punch ${pid}`);
  const page = usePageHost(query, { post: (action, body) => askPunch(pid, action, body), take: 'reply' });
  const host = dict.ready && page ? { ...page, pid } : null;
  const set = host?.data;

  useEffect(() => {
    if (!set || !isNewDue.current) return;
    isNewDue.current = false;
    if (set.can && !sheet) show({ sheet: 'new' });
  }, [set]);

  const seen = (item: PunchItem) => ({
    shown: item as PunchItem | undefined,
    look: async () => rowIn(await query.look(), item.key),
  });

  /** What somebody else has added is to be done too: `onNews` gets the item with it. How he has finished it stands. */
  const finish: Finish = (item, action, note, onNews) =>
    decide({
      ...seen(item),
      find: now => now,
      wanted: { done: true, done_note: note },
      send: async () => host?.send(action, { id: item.id, note, ...(action === 'toggle' && { done: 1 }) }),
      tell(_, now) {
        if (now?.done) return endOf(now);
        if (now) onNews(now);
        return savedMeanwhile(wordsOf, item, now);
      },
    });

  async function reopen(item: PunchItem) {
    const loss = `${endOf(item)}\n${t('Yazılan not silinir.')}`;
    if (item.done_note && !(await confirm(t('Yeniden açılsın mı?'), loss, t('Yeniden aç'), true))) return;
    await asSeen({
      ...seen(item),
      // What is gone, or open again, has no end that would be lost.
      read: now => ({ end: !!now?.done && (now.done_note ?? '') }),
      wanted: { end: false },
      send: async () => host?.send('toggle', { id: item.id, done: 0 }),
      tell: (_, now) => (now ? endOf(now) : t('Bu kayıt artık yok.')),
    });
  }

  // Both stay the same, so that the rows aren't drawn again with every sheet.
  const open = useStable((item: PunchItem, isDone?: boolean) => show({ sheet: isDone ? 'done' : 'item', item }));
  const reopenItem = useStable(reopen);

  const buttons = set && (
    <>
      <Button icon="clip" title={wt('rpk.abn')} onPress={() => show({ sheet: 'acceptance' })} />
      {!!set.can && <Button kind="pri" icon="plus" title={wt('rpk.add')} onPress={() => show({ sheet: 'new' })} />}
    </>
  );
  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={wt('rpk.title') || ' '} right={buttons} />}>
        {shown => <PunchList set={shown} onOpen={open} onReopen={reopenItem} />}
      </DataPage>
      {host && sheet && <OpenSheet {...{ host, finish }} open={sheet} onClose={close} />}
    </>
  );
}

type Finish = (
  item: PunchItem,
  action: 'toggle' | 'defect_close',
  note: string,
  onNews: (now: PunchItem) => void,
) => Promise<object | null | undefined>;

type SheetProps = {
  host: PunchHost;
  open: Open;
  finish: Finish;
  onClose: () => void;
};

function OpenSheet({ host, open, finish, onClose }: SheetProps) {
  const { pid, data: set } = host;
  // As it is by now; what somebody else has deleted stays until the sheet is closed.
  const item = set.rows.find(({ key }) => key === open.item?.key) ?? open.item;
  // He decides by what he saw when he opened the sheet, or was told since.
  const [seen, setSeen] = useState(open.item);
  if (open.sheet === 'acceptance') return <AcceptanceSheet host={host} onClose={onClose} />;
  if (!item || !seen || (open.sheet === 'item' && item.src === 'punch' && set.can)) {
    return <EditSheet host={host} item={item} onClose={onClose} />;
  }
  return open.sheet === 'done' ? (
    <ReasonSheet
      isOptional
      of={`punch done ${pid} ${item.id}`}
      title={wt('rpk.done_q')}
      sub={dotted(`${wt('rpk.col_no')} ${item.no}`, shortened(item.descr, 60))}
      label={wt('rpk.done_note')}
      button={wt('rpk.done_btn')}
      onSend={note => finish(seen, 'toggle', note, setSeen)}
      onClose={onClose}
    />
  ) : (
    <DetailSheet
      {...{ pid, item, onClose }}
      canClose={set.can_def}
      onCloseDefect={note => finish(seen, 'defect_close', note, setSeen)}
    />
  );
}
