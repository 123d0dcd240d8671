import { type RefObject, useCallback, useEffect, useRef } from 'react';
import { useData } from '@/core/data/useData';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { useSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { AcceptanceSheet } from './AcceptanceSheet';
import { DetailSheet } from './DetailSheet';
import { DoneSheet } from './DoneSheet';
import { EditSheet } from './EditSheet';
import { PunchList } from './PunchList';
import type { PunchItem, PunchSet } from './records';
import { askPunch } from './requests';
import { doneText } from './rules';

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
  const query = useData(() => askPunch(pid, 'get'), [pid], { focus: true });
  const [sheet, show, close] = useSheet<Open>();
  const set = dict.ready ? query.data : null;

  useEffect(() => {
    if (!set || !isNewDue.current) return;
    isNewDue.current = false;
    if (set.can) show({ sheet: 'new' });
  }, [set]);

  const change = (request: () => Promise<PunchSet>) => query.change(request, 'reply');
  const post = (action: string, body: object) => change(() => askPunch(pid, action, body));

  /** If somebody else has finished it since the list was loaded, what he wrote stands. */
  async function finish({ key, id }: PunchItem, action: 'toggle' | 'defect_close', note: string) {
    const latest = await change(() => askPunch(pid, 'get'));
    const item = latest?.rows.find(row => row.key === key);
    if (!item?.done) return post(action, action === 'toggle' ? { id, done: 1, note } : { id, note });
    if ((item.done_note ?? '') !== note) throw new Error(dotted(doneText(item), item.done_note));
    return latest;
  }

  // Both stay the same, so that the rows aren't drawn again with every sheet.
  const open = useCallback((item: PunchItem, isDone?: boolean) => show({ sheet: isDone ? 'done' : 'item', item }), []);
  const reopen = useCallback(({ id }: PunchItem) => post('toggle', { id, done: 0 }), [pid]);

  const buttons = set && (
    <Row>
      <Button icon="clip" title={wt('rpk.abn')} onPress={() => show({ sheet: 'acceptance' })} />
      {!!set.can && <Button kind="pri" icon="plus" title={wt('rpk.add')} onPress={() => show({ sheet: 'new' })} />}
    </Row>
  );
  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={wt('rpk.title') || ' '} right={buttons} />}>
        {shown => <PunchList set={shown} onOpen={open} onReopen={reopen} />}
      </DataPage>
      {set && sheet && <OpenSheet {...{ pid, set, change, finish }} open={sheet} onClose={close} />}
    </>
  );
}

type SheetProps = {
  pid: number;
  set: PunchSet;
  open: Open;
  change: (request: () => Promise<PunchSet>) => Promise<PunchSet | undefined>;
  finish: (item: PunchItem, action: 'toggle' | 'defect_close', note: string) => Promise<PunchSet | undefined>;
  onClose: () => void;
};

function OpenSheet({ pid, set, open, change, finish, onClose }: SheetProps) {
  // As it is by now; what somebody else has deleted stays until the sheet is closed.
  const item = set.rows.find(({ key }) => key === open.item?.key) ?? open.item;
  const common = { pid, onClose };
  if (open.sheet === 'acceptance') return <AcceptanceSheet {...common} set={set} change={change} />;
  if (!item || (open.sheet === 'item' && item.src === 'punch' && set.can)) {
    return <EditSheet {...common} set={set} item={item} change={change} />;
  }
  return open.sheet === 'done' ? (
    <DoneSheet {...common} item={item} onDone={note => finish(item, 'toggle', note)} />
  ) : (
    <DetailSheet
      {...common}
      item={item}
      canClose={set.can_def}
      onCloseDefect={note => finish(item, 'defect_close', note)}
    />
  );
}
