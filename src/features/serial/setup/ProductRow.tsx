import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SerialProduct } from '../base/records';

type Props = {
  product: SerialProduct;
  /** Behind its name. */
  unit?: string | null;
  /** What is told of it. */
  children: ReactNode;
  /** Missing for those who may only read. */
  onEdit?: () => void;
};

export const ProductRow = ({ product: { code, name }, unit, children, onEdit }: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <TrText style={WT.body}>
        <TrText style={WT.bodyB}>{code}</TrText> {name}
        {!!unit && ` · ${unit}`}
      </TrText>
      <TrText style={WT.r}>{children}</TrText>
    </View>
    {onEdit && (
      <Button sm icon="edit" title={wt('common.edit')} a11y={`${wt('common.edit')}: ${code}`} onPress={onEdit} />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  texts: { flex: 1, gap: 2 },
});
