/*
 * Draws one product as a row: code, name and unit above a line of facts, with an edit button
 * beside them. It keeps no state and knows no host, so what is told and what editing does are up
 * to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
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

/**
 * A unit that is null or '' takes its dot along. The children sit inside a text element, so a
 * plain string will do. The button's accessible name ends with the code, which tells the rows'
 * buttons apart.
 */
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
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  // On small phones with large letters the button goes below.
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 200 * letterScale(), gap: 2 },
});
