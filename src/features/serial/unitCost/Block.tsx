import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';

type Props = {
  code: string;
  name?: string | null;
  /** Marks the product as in the chart. */
  color?: string;
  /** At the right of its name: a figure, or something less important. */
  value?: string;
  note?: string;
  children?: ReactNode;
};

/** One of the products in a panel, and what it says of it. */
export const Block = ({ code, name, color, value, note, children }: Props) => (
  <View style={styles.block}>
    <View style={styles.head}>
      {!!color && <View style={[styles.dot, { backgroundColor: color }]} />}
      <TrText numberOfLines={2} style={[WT.text, styles.name]}>
        <TrText style={{ fontFamily: F.sb }}>{code}</TrText> {name}
      </TrText>
      {!!value && <TrText style={WT.bodyB}>{value}</TrText>}
      {!!note && <TrText style={WT.note}>{note}</TrText>}
    </View>
    {children}
  </View>
);

/** For the body of a panel that ends with blocks: the last rule lies on the panel's edge. */
export const blocks: ViewStyle = { paddingTop: 4, paddingBottom: 0, marginBottom: -1 };

const styles = StyleSheet.create({
  block: { gap: 4, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  dot: { width: 10, height: 10, borderRadius: 2 },
  name: { flex: 1 },
});
