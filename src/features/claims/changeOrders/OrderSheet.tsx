import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import { Gate } from '@/ui/Gate';
import type { ClaimsHost } from '../host';
import { claimsPath } from '../model/request';
import { OrderEditor } from './OrderEditor';
import { type ChangeOrder, readOrder } from './records';

type Props = ClaimsHost & {
  /** 0 for a new one. */
  id: number;
  onClose: () => void;
};

/** A change order, to be written, priced and approved. */
export const OrderSheet = (props: Props) => (props.id ? <StoredOrder {...props} /> : <OrderEditor {...props} />);

function StoredOrder(props: Props) {
  const { pid, id, onClose } = props;
  const order = useData(async () => {
    const { ek } = await api<{ ek?: ChangeOrder | null }>(`${claimsPath(pid, 'get')}&ek=${id}`);
    if (!ek) throw new Error(t('Bu kayıt artık yok.'));
    return readOrder(ek);
  }, [pid, id]);
  if (order.data) return <OrderEditor {...props} order={order.data} look={order.look} />;
  return (
    <Sheet visible title={wt('ek.title')} onClose={onClose}>
      <Gate q={order}>{() => null}</Gate>
    </Sheet>
  );
}
