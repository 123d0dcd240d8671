/*
 * Draws one product with a field for an amount, used both for asking and for counting arrivals.
 * The row holds no state: the text comes in as `value` and each change goes out through
 * `onChange`. Widths grow with the letter scale, so at a scale of 1.5 the field is 144 wide
 * instead of 96.
 */
import { StyleSheet, View } from 'react-native';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { ProductName } from '../base/ProductName';
import { isPieces } from '../base/quantities';
import type { RequestProduct } from './host';

type Props = {
  product: RequestProduct;
  /**
   * The empty text still takes the free width when this is missing, so the field stays at the
   * right.
   */
  sub?: string;
  /** Behind the field. */
  unit: string;
  /** What a screen reader calls the field. */
  a11y: string;
  /**
   * Raw text, not a number. The keyboard follows the unit, but nothing is parsed or refused here;
   * that is left to the owner of the text.
   */
  value: string;
  onChange: (text: string) => void;
};

/** How much of a product: typed in its own unit. */
export const QuantityRow = ({ product, sub, unit, a11y, value, onChange }: Props) => (
  <View style={styles.row}>
    <ProductName product={product} />
    <View style={styles.entry}>
      <TrText style={[WT.note, styles.sub]}>{sub}</TrText>
      <TextField
        accessibilityLabel={a11y}
        keyboardType={isPieces(product.unit) ? 'number-pad' : 'decimal-pad'}
        selectTextOnFocus
        maxLength={9}
        value={value}
        onChangeText={onChange}
        style={{ width: 96 * letterScale() }}
        inputStyle={styles.figure}
      />
      <TrText style={[WT.text, { minWidth: 44 * letterScale() }]}>{unit}</TrText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 4 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  sub: { flex: 1 },
  figure: { textAlign: 'right' },
});
