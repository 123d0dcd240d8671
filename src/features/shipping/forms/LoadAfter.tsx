import { View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { AlertBox } from '@/kit/notices';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shippingCapacity, shippingTonnes } from '../model/formats';
import { isOver } from '../model/load';
import type { ShippingPlan } from '../records';

type Props = {
  plan: Pick<ShippingPlan, 'no' | 'kg' | 'cap_t'>;
  /** In kg. */
  add: number;
  isTooMuch: boolean;
};

/** How full the chosen truck will be, and what to do when it is too much. */
export function LoadAfter({ plan: { no, kg, cap_t }, add, isTooMuch }: Props) {
  const [total, cap] = [toNumber(kg) + add, toNumber(cap_t)];
  const values = { a: shippingTonnes(total), c: shippingCapacity(cap) };
  return (
    <View aria-live="polite">
      {isTooMuch ? (
        <AlertBox title={dotted(no, wt('shp.warn', { ...values, d: shippingTonnes(total - cap * 1000) }))}>
          {wt('shp.warn_hint')}
          {isOver(add, cap) && ` ${wt('shp.split', { n: Math.ceil(add / (cap * 1000)) })}`}
        </AlertBox>
      ) : (
        <TrText style={WT.bodyB}>{dotted(no, wt('shp.after', values))}</TrText>
      )}
    </View>
  );
}
