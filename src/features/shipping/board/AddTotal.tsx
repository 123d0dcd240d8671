import { View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { LoadBar } from '../forms/LoadBar';
import { shippingCapacity, shippingNumber, shippingTonnes } from '../model/formats';
import { isOver } from '../model/load';
import type { ShippingPlan } from '../records';
import { type pickedParts, totalOf } from './addParts';

type Props = { plan: ShippingPlan; picked: ReturnType<typeof pickedParts> };

/** How full the truck will be with what is ticked. */
export function AddTotal({ plan, picked }: Props) {
  const { parts, pieces, kg, early } = totalOf(picked);
  const [before, cap] = [toNumber(plan.kg), toNumber(plan.cap_t)];
  const total = { a: shippingTonnes(before + kg), c: shippingCapacity(cap) };
  const red = [WT.text, { color: W.red }];
  return (
    <View style={{ gap: 4 }}>
      <TrText style={WT.bodyB}>{wt('shp.sel', { n: parts, q: shippingNumber(pieces), t: shippingTonnes(kg) })}</TrText>
      <LoadBar kg={before} add={kg} cap={cap} />
      {isOver(before + kg, cap) ? (
        <TrText style={red}>{wt('shp.warn', { ...total, d: shippingTonnes(before + kg - cap * 1000) })}</TrText>
      ) : (
        <TrText style={WT.text}>{wt('shp.after', total)}</TrText>
      )}
      {early > 0 && <TrText style={red}>{wt('shp.add_early', { n: early })}</TrText>}
    </View>
  );
}
