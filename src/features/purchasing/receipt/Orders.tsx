import { wt } from '@/core/server/webDict';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { useStable } from '@/kit/useStable';
import { TrText } from '@/ui/TrText';
import { OrderCard } from './OrderCard';
import type { LineDeeds } from './OrderLine';
import { type IncomingArea, incomingArea, incomingOrders, presentOrder } from './orders';
import type { IncomingList, IncomingOrder } from './records';
import type { Receipt } from './useReceipt';

type Props = Required<Pick<LineDeeds, 'onCheck' | 'onReturn'>> & {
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
  // The same each time: there may be sixty lines, and only one is typed in.
  const deeds = {
    onReceive: useStable((order: IncomingOrder) => receipt.begin(order, today)),
    onEdit: useStable(receipt.edit),
    onCount: useStable(receipt.count),
    onBook: useStable(onBook),
    onCancel: useStable(receipt.cancel),
    onReturn: useStable(onReturn),
  };
  const check = useStable(onCheck);
  const listed = incomingOrders(list, area);
  const present = open && presentOrder(list, open.order);
  const isOpen = (order: IncomingOrder) => order === present || order === open?.order;
  const isExpected = (order: IncomingOrder) => isOpen(order) && order.st === 'siparis';
  // What is being counted stays in view, whatever has become of the order.
  const orders = !open || listed.some(isExpected) ? listed : [open.order, ...listed.filter(order => !isOpen(order))];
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
          isSought={isOpen}
          draw={order => (
            <OrderCard
              key={order.key}
              order={order}
              today={today}
              canWrite={can_write}
              draft={isOpen(order) ? open?.draft : undefined}
              isLocked={!!open && !open.isWaiting}
              isWaiting={receipt.isWaiting(order)}
              disabled={disabled}
              onCheck={can_cert ? check : undefined}
              {...deeds}
            />
          )}
        />
      ) : (
        <Panel>
          <EmptyList none={wt('p5.recv.empty')} noMatch={null} done={null} />
        </Panel>
      )}
    </>
  );
}
