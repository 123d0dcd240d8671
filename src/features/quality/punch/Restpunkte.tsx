import { useEffect, useRef } from 'react';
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

/** Without an item it is about a new one, or about the acceptance of the whole. */
type Open = { sheet: 'edit' | 'done' | 'detail' | 'acceptance'; item?: PunchItem };

/** What remains to be done before a project is handed over, and after. */
export default function Restpunkte() {
  const { pid, params } = useHere();
  return <PunchPage key={pid} pid={pid} isNew={!!params.new} />;
}

function PunchPage({ pid, isNew }: { pid: number; isNew: boolean }) {
  const dict = useWebDict('rpk.', 'common.');
  const query = useData(() => askPunch(pid, 'get'), [pid], { focus: true });
  const [open, show, close] = useSheet<Open>();
  const set = dict.ready ? query.data : null;

  const isNewDue = useRef(isNew);
  useEffect(() => {
    if (!set || !isNewDue.current) return;
    isNewDue.current = false;
    if (set.can) show({ sheet: 'edit' });
  }, [set]);

  const change = (request: () => Promise<PunchSet>) => query.change(request, 'reply');
  const post = (action: string, body: object) => change(() => askPunch(pid, action, body));

  function tick(item: PunchItem) {
    if (item.src === 'part') return show({ sheet: 'detail', item });
    if (!item.done) return show({ sheet: 'done', item });
    return post('toggle', { id: item.id, done: 0 });
  }

  const buttons = set && (
    <Row>
      <Button icon="clip" title={wt('rpk.abn')} onPress={() => show({ sheet: 'acceptance' })} />
      {set.can && <Button kind="pri" icon="plus" title={wt('rpk.add')} onPress={() => show({ sheet: 'edit' })} />}
    </Row>
  );
  return (
    <>
      <DataPage q={query} dict={dict} head={<PageHead pid={pid} title={wt('rpk.title') || ' '} right={buttons} />}>
        {shown => (
          <PunchList
            set={shown}
            onOpen={item => show({ sheet: item.src === 'punch' && shown.can ? 'edit' : 'detail', item })}
            onTick={tick}
          />
        )}
      </DataPage>
      {set && open && <OpenSheet {...{ pid, set, open, change, post }} onClose={close} />}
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
  if (open.sheet === 'edit' || !item) return <EditSheet {...common} set={set} item={item} change={change} />;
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
