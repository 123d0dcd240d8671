import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { LongRows } from '@/kit/LongRows';
import { W, WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { PurchaseType } from '../records';
import { readSupplierHistory, type SupplierSpend } from './records';
import { spendTypeName } from './spend';

type Props = {
  supplier: Partial<SupplierSpend>;
  name: string;
  types: PurchaseType[];
  /** Of what the sums are: the orders below are all that there ever were. */
  extent: string;
};

/** What a supplier was given to deliver: the sums of the chosen time, then every order. */
export function SupplierOrders({ supplier, name, types, extent }: Props) {
  const { sum, cnt, t: spent = {} } = supplier;
  const load = () => inWords(api(`/api/buy.php?a=history&name=${encodeURIComponent(name)}`)).then(readSupplierHistory);
  const history = useData(load, [name]);
  const amounts = Object.entries(spent);
  const none = <TrText style={WT.cap}>{wt('p5.buy.no_orders')}</TrText>;
  return (
    <View style={styles.block}>
      <TrText style={WT.bodyB}>
        {dotted(wt('p5.buy.spend'), extent, money(sum, 'whole'), wt('p5.buy.nord', { n: toNumber(cnt) }))}
      </TrText>
      {amounts.map(([code, amount]) => (
        <TrText key={code} style={WT.text}>
          {dotted(spendTypeName(types, code), money(amount, 'whole'))}
        </TrText>
      ))}
      {!amounts.length && none}
      <TrText style={[WT.bodyB, styles.orders]}>{wt('p5.buy.sup_orders')}</TrText>
      <Gate q={history}>
        {({ orders }) =>
          orders.length ? (
            <LongRows
              rows={orders}
              draw={({ no, what, ptype, total, date, project }, place) => (
                <View key={place} style={styles.order}>
                  <TrText selectable style={WT.text}>
                    {dotted(no, what)}
                  </TrText>
                  <TrText style={WT.cap}>
                    {dotted(ptype && spendTypeName(types, ptype), money(total, 'whole'), fmtD(date), project)}
                  </TrText>
                </View>
              )}
            />
          ) : (
            none
          )
        }
      </Gate>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4, paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln },
  orders: { marginTop: 6 },
  order: { paddingVertical: 6, borderTopWidth: 1, borderTopColor: W.ln2 },
});
