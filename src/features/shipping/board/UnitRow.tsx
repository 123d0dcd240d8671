import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { hasOwnUnit, shippingNumber, shippingQuantity, shippingWeight } from '../model/formats';
import type { ShippingUnit } from '../records';

type Props = {
  unit: ShippingUnit;
  /** The first row of a panel has no line above it. */
  isFirst?: boolean;
  /** How far it is. */
  state?: string;
  isChosen?: boolean;
  /** Makes it one that can be chosen. */
  onChoose?: (isChosen: boolean) => void;
  /** What can be done with it. */
  children?: ReactNode;
};

/** A part, with its pieces and weight, and where it is. */
export function UnitRow({ unit, isFirst, state, isChosen, onChoose, children }: Props) {
  const { label, name, kgu, n, yer, back, unit_l } = unit;
  const weight = toNumber(kgu) > 0 && {
    a: shippingWeight(kgu),
    b: shippingWeight(toNumber(kgu) * toNumber(n)),
    u: unit_l ?? '',
  };
  const facts = dotted(
    shippingQuantity(unit, n),
    weight && wt(hasOwnUnit(unit) ? 'p5.ship.kg_line_u' : 'p5.ship.kg_line', weight),
    yer && wt('p5.ship.yer', { y: yer }),
    state,
  );
  const about = [name, facts].filter(Boolean).join('\n');
  return (
    <View style={[styles.row, !isFirst && styles.line]}>
      {onChoose ? (
        <Check label={label} sub={about} value={isChosen} onChange={onChoose} />
      ) : (
        <View>
          <TrText style={WT.bodyB}>{label}</TrText>
          <TrText style={WT.note}>{about}</TrText>
        </View>
      )}
      {back && (
        <TrText style={[WT.bodyB, styles.back]}>
          {wt(back.reason === 'out' ? 'p5.ship.back_out' : 'p5.ship.back', { no: back.no, n: shippingNumber(back.n) })}
        </TrText>
      )}
      {children && <Row style={styles.deeds}>{children}</Row>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 4, paddingVertical: 10 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  back: { color: W.red },
  deeds: { marginTop: 4 },
});
