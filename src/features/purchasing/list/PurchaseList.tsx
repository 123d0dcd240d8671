import { useEffect, useMemo, useState } from 'react';
import { refusalText } from '@/core/server/refusals';
import { useNews } from '@/kit/useNews';
import { usePageSheet, useTabOfSheet } from '@/kit/useSheet';
import { LongPage } from '@/shell/frame/LongPage';
import { push } from '@/shell/links/go';
import type { Route } from '@/shell/nav/route';
import type { PurchaseBoot, PurchaseRow } from '../records';
import { groupsOf } from '../rules/groups';
import { paramsOf, receiptOf, selectedIn } from '../rules/listing';
import { buyPath, type Place } from '../rules/places';
import { isToOrder } from '../rules/tabs';
import { SuppliersTab } from '../suppliers/SuppliersTab';
import { Foot } from './Foot';
import { Head } from './Head';
import { ListLine } from './ListLine';
import { linesOf, type Unfolded } from './lines';
import { RejectSheet } from './RejectSheet';
import { Selection } from './Selection';
import type { Purchases } from './usePurchases';
import { useView } from './useView';

type Props = { place: Place; link: Route['params']; boot: PurchaseBoot; purchases: Purchases };

export function PurchaseList({ place, link, boot, purchases }: Props) {
  const { query, isHeld } = purchases;
  const view = useView(place, link, boot);
  const { visible, tab, openReceipt } = view;
  const [unfolded, setUnfolded] = useState<Record<string, Unfolded>>({});
  const [selected, setSelected] = useState<number[]>([]);
  const [toReject, openReject, closeReject] = usePageSheet<number[]>(buyPath(place, 'reject_many'));
  useTabOfSheet(buyPath(place, 'supplier'), () => view.choose('sup'));
  useTabOfSheet(buyPath(place, 'types'), () => view.choose('sup'));
  const [news, tell] = useNews();
  const lines = useMemo(
    () => (tab ? linesOf(groupsOf(boot, visible, tab), unfolded) : []),
    [boot, visible, tab, unfolded],
  );

  // The goods receipt shows nothing of it.
  useEffect(() => {
    isHeld.current = !!toReject || tab === 'recv';
  }, [toReject, tab]);

  function openRequest({ id, sid, pid }: PurchaseRow) {
    const context = place.pid && place.pid !== pid ? { ctx: `${place.pid}` } : {};
    push({ pathname: '/purchasedetail', params: { ...paramsOf({ sid, pid }), ...context, id: `${id}` } });
  }

  const toggle = (id: number) =>
    setSelected(now => (now.includes(id) ? now.filter(each => each !== id) : [...now, id]));
  const canSelect = (row: PurchaseRow) => tab === 'open' && isToOrder(row);

  return (
    <>
      <LongPage
        head={
          <Head view={view} isEmpty={!lines.length && tab !== 'sup'} onReload={query.reload}>
            {visible.some(canSelect) && (
              <Selection
                rows={visible}
                selected={selectedIn(boot.rows, selected)}
                onSelect={setSelected}
                onReject={openReject}
              />
            )}
          </Head>
        }
        rows={lines}
        draw={line => (
          <ListLine
            {...{ line, boot, tab }}
            isSelected={line.is === 'fields' && selected.includes(line.row.id)}
            onSelect={'row' in line && canSelect(line.row) ? () => toggle(line.row.id) : undefined}
            onOpen={openRequest}
            onReceive={row => push(receiptOf(row.sid || row.pid ? row : { ...place, dest: row.dest }))}
            onUnfold={(group, change) => setUnfolded(now => ({ ...now, [group]: { ...now[group], ...change } }))}
          />
        )}
        foot={
          tab === 'ord' ? (
            <Foot boot={boot} onReceipt={place.sid || place.pid ? openReceipt : undefined} />
          ) : (
            tab === 'sup' && <SuppliersTab {...{ place, boot }} list={query} />
          )
        }
        err={refusalText(query.err)}
        refreshing={query.refreshing}
        onRefresh={query.refresh}
      />
      {news}
      {toReject && <RejectSheet ids={toReject} purchases={purchases} onDone={tell} onClose={closeReject} />}
    </>
  );
}
