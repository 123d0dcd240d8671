import { useData } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { Gate } from '@/ui/Gate';
import type { ClaimsHost } from '../host';
import { OrderEditor } from './OrderEditor';
import { askOrder } from './records';

type Props = ClaimsHost & {
  /** 0 for a new one. */
  id: number;
  onClose: () => void;
};

/** A change order, to be written, priced and approved. */
export const OrderSheet = (props: Props) => (props.id ? <StoredOrder {...props} /> : <OrderEditor {...props} />);

function StoredOrder(props: Props) {
  const { pid, id, onClose } = props;
  const order = useData(() => askOrder(pid, id), [pid, id]);
  if (order.data) return <OrderEditor {...props} order={order.data} lookAtOrder={order.look} />;
  return (
    <Sheet visible title={wt('ek.title')} onClose={onClose}>
      <Gate q={order}>{() => null}</Gate>
    </Sheet>
  );
}
