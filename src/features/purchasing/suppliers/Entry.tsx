import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { shade } from '@/shared/charts/svgText';
import { TrText } from '@/ui/TrText';
import type { PurchaseType } from '../records';
import { spendColor } from './spend';

type Colored = Pick<PurchaseType, 'color'>;

export const Swatch = ({ of }: { of?: Colored }) => (
  <View style={[styles.swatch, { backgroundColor: shade(spendColor(of) ?? W.ln) }]} />
);

/** What there is to say of a purchase type or a cost category. */
export const Entry = ({ of, name, children }: { of?: Colored; name: string; children?: ReactNode }) => (
  <View style={styles.entry}>
    <View style={styles.head}>
      <Swatch of={of} />
      <TrText style={[WT.bodyB, styles.name]}>{name}</TrText>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  swatch: { width: 12, height: 12, borderRadius: 2 },
  entry: { gap: 2, paddingTop: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
