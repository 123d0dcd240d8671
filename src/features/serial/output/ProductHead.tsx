import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SerialProduct } from '../base/records';

type Props = { product: SerialProduct; tag?: ReactNode; children: ReactNode };

/** A product's code and name, and below them what else there is to know. */
export const ProductHead = ({ product: { code, name }, tag, children }: Props) => (
  <View style={styles.head}>
    <View style={styles.texts}>
      <TrText style={WT.body}>
        <TrText style={WT.bodyB}>{code}</TrText> {name}
      </TrText>
      <TrText style={WT.r}>{children}</TrText>
    </View>
    {tag}
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  texts: { flex: 1, gap: 2 },
});
