import { useCallback, useEffect, useRef } from 'react';
import { useData } from '@/core/data/useData';
import { useWebDict, wt } from '@/core/server/webDict';
import { Row } from '@/shared/forms/Row';
import { useSheet } from '@/shared/forms/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { useHere } from '@/shell/nav/route';
import { AcceptanceSheet } from './AcceptanceSheet';
import { DetailSheet } from './DetailSheet';
import { DoneSheet } from './DoneSheet';
import { EditSheet } from './EditSheet';
import { PunchList } from './PunchList';
import type { PunchItem, PunchSet } from './records';
import { askPunch } from './requests';

type Open = { sheet: 'item' | 'done'; item: PunchItem } | { sheet: 'new' | 'acceptance'; item?: undefined };

/** What remains to be done before a project is handed over, and after. */
export default function Restpunkte() {
  const { pid, params } = useHere();
  return <PunchPage key={pid} pid={pid} isNew={!!params.new} />;
}

function PunchPage({ pid, isNew }: { pid: number; isNew: boolean }) {
  const dict = useWebDict('rpk.', 'common.');
  const query = useData(() => askPunch(pid, 'get'), [pid], { focus: true });
  const [sheet, show, close] = useSheet<Open>();
  const set = dict.ready ? query.data : null;

  const isNewDue = useRef(isNew);
  useEffect(() => {
    if (!set || !isNewDue.current) return;
    isNewDue.current = false;
    if (set.can) show({ sheet: 'new' });
  }, [set]);

  const change = (request: () => Promise<PunchSet>) => query.change(request, 'reply');
  const post = (action: string, body: object) => change(() => askPunch(pid, action, body));

  // Both stay the same, so that the rows aren't drawn again with every sheet.
  const open = useCallback((item: PunchItem, isDone?: boolean) => show({ sheet: isDone ? 'done' : 'item', item }), []);
  const reopen = useCallback(({ id }: PunchItem) => post('toggle', { id, done: 0 }), [pid]);

  const buttons = set && (
    <Row>
      <Button icon="clip" title={wt('rpk.abn')} onPress={() => show({ sheet: 'acceptance' })} />
      {set.can && <Button kind="pri" icon="plus" title={wt('rpk.add')} onPress={() => show({ sheet: 'new' })} />}
    </Row>
  );
  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={wt('rpk.title') || ' '} right={buttons} />}>
        {shown => <PunchList set={shown} onOpen={open} onReopen={reopen} />}
      </DataPage>
      {set && sheet && <OpenSheet {...{ pid, set, change, post }} open={sheet} onClose={close} />}
    </>
  );
}

type SheetProps = {
  pid: number;
  set: PunchSet;
  open: Open;
  change: (request: () => Promise<PunchSet>) => Promise<PunchSet | undefined>;
  post: (action: string, body: object) => Promise<PunchSet | undefined>;
  onClose: () => void;
};

function OpenSheet({ pid, set, open, change, post, onClose }: SheetProps) {
  // As it is by now; what somebody else has deleted stays until the sheet is closed.
  const item = set.rows.find(({ key }) => key === open.item?.key) ?? open.item;
  const common = { pid, onClose };
  if (open.sheet === 'acceptance') return <AcceptanceSheet {...common} set={set} change={change} />;
  if (!item || (open.sheet === 'item' && item.src === 'punch' && set.can)) {
    return <EditSheet {...common} set={set} item={item} change={change} />;
  }
  const { id } = item;
  return open.sheet === 'done' ? (
    <DoneSheet {...common} item={item} onDone={note => post('toggle', { id, done: 1, note })} />
  ) : (
    <DetailSheet
      {...common}
      item={item}
      canClose={set.can_def}
      onCloseDefect={note => post('defect_close', { id, note })}
    />
  );
}
