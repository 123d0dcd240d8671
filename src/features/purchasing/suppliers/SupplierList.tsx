import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { PressRow } from '@/kit/PressRow';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { TrText } from '@/ui/TrText';
import type { PurchaseType } from '../records';
import { Swatch } from './Entry';
import type { SupplierSpend } from './records';
import { isSupplierOff, spendTypeName } from './spend';

type Props = {
  suppliers: SupplierSpend[];
  types: PurchaseType[];
  onOpen: (supplier: SupplierSpend) => void;
  /** Adds another one: in the head, as the list's end is far away. */
  add: ReactNode;
};

/** From whom was bought, and who else is known. */
export function SupplierList({ suppliers, types, onOpen, add }: Props) {
  const [withOff, showOff] = useState(false);
  const off = suppliers.filter(isSupplierOff).length;
  const listed = withOff ? suppliers : suppliers.filter(supplier => !isSupplierOff(supplier));
  const count = useGrow(listed.length, 15, 15);
  return (
    <Panel compactHeader title={wt('p5.buy.spend_sup')} extra={add} bodyStyle={styles.body}>
      <View>
        {listed.slice(0, count).map(supplier => (
          <Line key={supplier.id || supplier.name} supplier={supplier} types={types} onPress={() => onOpen(supplier)} />
        ))}
      </View>
      {!listed.length && <EmptyList none={wt('p5.buy.sup_empty')} noMatch={null} done={null} />}
      {off > 0 && <Check label={wt('p5.buy.sup_show_off', { n: off })} value={withOff} onChange={showOff} />}
    </Panel>
  );
}

type LineProps = { supplier: SupplierSpend; types: PurchaseType[]; onPress: () => void };

function Line({ supplier, types, onPress }: LineProps) {
  const { name, person, contact, t: spent, sum, cnt, last } = supplier;
  const amounts = Object.entries(spent);
  return (
    <PressRow onPress={onPress} style={styles.line}>
      <TrText style={WT.bodyB}>{dotted(name, isSupplierOff(supplier) && wt('p5.buy.sup_off'))}</TrText>
      {!!(person || contact) && <TrText style={WT.cap}>{dotted(person, contact)}</TrText>}
      {amounts.length ? (
        <Row style={styles.chips}>
          {amounts.map(([code, amount]) => (
            <View key={code} style={styles.chip}>
              <Swatch of={types.find(type => type.code === code)} />
              <TrText style={[WT.cap, styles.chipText]}>
                {spendTypeName(types, code)} {money(amount, 'whole')}
              </TrText>
            </View>
          ))}
        </Row>
      ) : (
        <TrText style={WT.cap}>{wt('p5.buy.no_orders')}</TrText>
      )}
      <TrText style={WT.text}>
        {dotted(
          money(toNumber(sum) || null, 'whole'),
          `${wt('p5.buy.c.orders')} ${toNumber(cnt) || '—'}`,
          `${wt('p5.buy.last_order')} ${fmtD(last) || '—'}`,
        )}
      </TrText>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  body: { gap: 10, paddingTop: 0 },
  line: { paddingHorizontal: 0, paddingVertical: 10 },
  chips: { columnGap: 14, rowGap: 2 },
  chip: { flexDirection: 'row', alignItems: 'center', gap: 6, flexShrink: 1 },
  chipText: { flexShrink: 1 },
});
