import { wt } from '@/core/server/webDict';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { OrderCard } from './OrderCard';
import type { LineDeeds } from './OrderLine';
import { type IncomingArea, incomingArea, incomingOrders } from './orders';
import type { IncomingList, IncomingOrder } from './records';
import type { Receipt } from './useReceipt';

type Props = Pick<LineDeeds, 'onCheck' | 'onReturn'> & {
  list: IncomingList;
  chosen: string;
  onChoose: (area: IncomingArea) => void;
  receipt: Receipt;
  onBook: () => Promise<unknown>;
  disabled: boolean;
};

/** What comes to a place, each order with its own way to be received. */
export function Orders({ list, chosen, onChoose, receipt, onBook, disabled, onCheck, onReturn }: Props) {
  const { today, can_cert, can_write = false } = list;
  const area = incomingArea(list, chosen);
  const { open } = receipt;
  const listed = incomingOrders(list, area);
  const isExpected = ({ key, st }: IncomingOrder) => key === open?.order.key && st === 'siparis';
  const others = listed.filter(({ key }) => key !== open?.order.key);
  // What is being counted stays in view, whatever has become of the order.
  const orders = !open || listed.some(isExpected) ? listed : [open.order, ...others];
  return (
    <>
      {list.area === 'both' ? (
        <SegTabs
          full
          value={area}
          onChange={onChoose}
          options={[
            ['shop', wt('p5.buy.dest.shop')],
            ['site', wt('p5.buy.dest.site')],
          ]}
        />
      ) : (
        <TrText style={WT.cond}>{wt(`p5.buy.dest.${area}`)}</TrText>
      )}
      {orders.length ? (
        <LongRows
          rows={orders}
          gap={12}
          stretch={4}
          draw={order => (
            <OrderCard
              key={order.key}
              order={order}
              today={today}
              canWrite={can_write}
              draft={open?.order.key === order.key ? open.draft : undefined}
              isLocked={!!open}
              disabled={disabled}
              onReceive={() => receipt.begin(order, today)}
              onEdit={receipt.edit}
              onCount={receipt.count}
              onBook={onBook}
              onCancel={receipt.cancel}
              onCheck={can_cert ? onCheck : undefined}
              onReturn={onReturn}
            />
          )}
        />
      ) : (
        <Panel>
          <EmptyText>{wt('p5.recv.empty')}</EmptyText>
        </Panel>
      )}
    </>
  );
}
