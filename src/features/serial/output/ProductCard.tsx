import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { approxPieces, isPieces, productQuantity } from '../base/quantities';
import type { SerialProduct } from '../base/records';
import { CostLine } from './CostLine';
import { FigureField } from './FigureField';
import { ProductHead } from './ProductHead';
import type { useQuantities } from './quantities';
import { figureOf } from './useDayDraft';

type Props = { product: SerialProduct; host: SeriesHost; quantities: ReturnType<typeof useQuantities> };

/** How much of one product was made. Its buttons and its field are for thumbs in gloves. */
export function ProductCard({ product, host, quantities }: Props) {
  const { id, code, unit } = product;
  const unitName = product.unit_l ?? '';
  const { changed, newer, textOf, write, type, step, drop } = quantities;
  const made = textOf(product);
  const isChanged = changed.includes(String(id));
  return (
    <Panel style={isChanged && styles.changed} bodyStyle={styles.body}>
      <ProductHead product={product}>
        {dotted(product.worktype_name, wt('p5.ser.in_stock', { n: productQuantity(product, product.stock) }))}
      </ProductHead>
      <TrText style={WT.text}>{isPieces(unit) ? wt('p5.ser.today_q') : wt('p5.ser.today_q_u', { u: unitName })}</TrText>
      <View style={styles.row}>
        <Button icon="minus" a11y={wt('p5.ser.less')} style={styles.button} onPress={() => step(product, -1)} />
        <FigureField
          accessibilityLabel={dotted(code, unitName)}
          keyboardType={isPieces(unit) ? 'number-pad' : 'decimal-pad'}
          value={made}
          write={text => write(product, text)}
          onChange={text => type(product, text)}
          style={styles.field}
          inputStyle={styles.input}
        />
        <Button icon="plus" a11y={wt('p5.ser.more')} style={styles.button} onPress={() => step(product, 1)} />
      </View>
      {/* Below the buttons, for nothing may move under a thumb that presses again. */}
      <View style={styles.row}>
        <TrText style={[WT.note, styles.unit]}>{dotted(unitName, approxPieces(product, figureOf(made)))}</TrText>
        {isChanged && <Tag tone="soon" text={wt('p5.ser.unsaved')} />}
      </View>
      <NewerNote text={id in newer ? newer[id] || '0' : undefined} onDrop={() => drop([String(id)])} />
      <CostLine {...{ product, host }} />
    </Panel>
  );
}

const BIG = 56;

const styles = StyleSheet.create({
  changed: { borderColor: W.indT },
  body: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  button: { width: 72, minHeight: BIG, flexShrink: 0 },
  field: { flexGrow: 1, flexBasis: 90 },
  input: { minHeight: BIG - 2, fontSize: 24 },
  unit: { flex: 1, minHeight: 24 },
});
