import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { savedMeanwhile } from '@/core/savedMeanwhile';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, shortened, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { ReasonSheet } from '@/kit/ReasonSheet';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { AcceptanceSheet } from './AcceptanceSheet';
import { DetailSheet } from './DetailSheet';
import { EditSheet } from './EditSheet';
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
  // The project may change while the screen stands; the form opens only once.
  const isNewDue = useRef(!!params.new);
  return <PunchPage key={pid} pid={pid} isNewDue={isNewDue} />;
}

function PunchPage({ pid, isNewDue }: { pid: number; isNewDue: RefObject<boolean> }) {
  const dict = useWebDict('rpk.', 'common.');
  const query = useData(() => askPunch(pid, 'get'), [pid], { focus: true, offline: `punch|${pid}` });
  const [sheet, show, close] = usePageSheet<Open>(`punch ${pid}`);
  const set = dict.ready ? query.data : null;

  useEffect(() => {
    if (!set || !isNewDue.current) return;
    isNewDue.current = false;
    if (set.can && !sheet) show({ sheet: 'new' });
  }, [set]);

  const change = (request: () => Promise<PunchSet>) => query.change(request, 'reply');
  const post = (action: string, body: object) => change(() => askPunch(pid, action, body));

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
      send: () => post(action, { id: item.id, note, ...(action === 'toggle' && { done: 1 }) }),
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
      send: () => post('toggle', { id: item.id, done: 0 }),
      tell: (_, now) => (now ? endOf(now) : t('Bu kayıt artık yok.')),
    });
  }

  // Both stay the same, so that the rows aren't drawn again with every sheet.
  const open = useCallback((item: PunchItem, isDone?: boolean) => show({ sheet: isDone ? 'done' : 'item', item }), []);
  const reopenItem = useCallback(reopen, [pid]);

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
      {set && sheet && <OpenSheet {...{ pid, set, change, finish }} look={query.look} open={sheet} onClose={close} />}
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
  pid: number;
  set: PunchSet;
  open: Open;
  look: () => Promise<PunchSet>;
  change: (request: () => Promise<PunchSet>) => Promise<PunchSet | undefined>;
  finish: Finish;
  onClose: () => void;
};

function OpenSheet({ pid, set, open, look, change, finish, onClose }: SheetProps) {
  // As it is by now; what somebody else has deleted stays until the sheet is closed.
  const item = set.rows.find(({ key }) => key === open.item?.key) ?? open.item;
  const common = { pid, onClose };
  // He decides by what he saw when he opened the sheet, or was told since.
  const [seen, setSeen] = useState(open.item);
  if (open.sheet === 'acceptance') return <AcceptanceSheet {...common} set={set} change={change} />;
  if (!item || !seen || (open.sheet === 'item' && item.src === 'punch' && set.can)) {
    return <EditSheet {...common} {...{ set, item, look, change }} />;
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
      {...common}
      item={item}
      canClose={set.can_def}
      onCloseDefect={note => finish(seen, 'defect_close', note, setSeen)}
    />
  );
}
