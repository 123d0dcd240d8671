/*
 * Draws a bar of the stock for each product, with a mark where the demand lies, and writes both
 * below it with what is missing. Bars are measured by unit, so those of two products can be
 * compared if they share one.
 */
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { productQuantity, unitOf } from '../base/quantities';
import { Strong } from '../base/Strong';
import { Block, blocks } from './Block';
import type { ProductFigures } from './figures';

/** What there is of each product and what is asked for, the greatest shortage first. */
export function Stock({ figures }: { figures: ProductFigures[] }) {
  const products = figures.map(({ product }) => product);
  // The full width of a bar is the greatest stock or demand within the unit. With stocks of 40 and
  // 10 and demands of 50 and 25 it is 50, so the stock of 40 fills 80 %. The 1 keeps the scale
  // from being zero, which share divides by.
  const scaleOf = (unit: string) =>
    Math.max(
      1,
      ...products.flatMap(each => (unitOf(each) === unit ? [toNumber(each.stock), toNumber(each.demand)] : [])),
    );
  const scales = new Map([...new Set(products.map(unitOf))].map(unit => [unit, scaleOf(unit)]));
  // Sorts a copy, as sort would reorder the caller's array. Equal shortages go by the larger
  // stock.
  const sorted = [...figures].sort(
    (a, b) => b.missing - a.missing || toNumber(b.product.stock) - toNumber(a.product.stock),
  );
  return (
    <Panel title={wt('p5.ser.stock_t')} lead={wt('p5.ser.stock_hint')} bodyStyle={blocks}>
      <FirstRows
        rows={sorted}
        draw={({ product, missing }) => {
          // A negative value is drawn as 0 %. The `as const` keeps the type a percentage, which a
          // width in React Native's styles asks for.
          const share = (value: unknown) =>
            `${(100 * Math.max(0, toNumber(value))) / (scales.get(unitOf(product)) ?? 1)}%` as const;
          const demand = toNumber(product.demand);
          return (
            <Block key={product.id} {...product}>
              <View>
                <View style={styles.track}>
                  <View style={[styles.stock, { width: share(product.stock) }]} />
                </View>
                {demand !== 0 && <View style={[styles.demand, { left: share(demand) }]} />}
              </View>
              <TrText style={WT.note}>
                {`${wt('p5.ser.k.stock')}: `}
                <Strong>{productQuantity(product, product.stock)}</Strong>
                {` · ${wt('p5.ser.open_demand')}: ${demand ? productQuantity(product, demand) : '—'}`}
                {` · ${wt('p5.ser.missing')}: `}
                {missing > 0 ? <Strong color={W.red}>{productQuantity(product, missing)}</Strong> : '—'}
              </TrText>
            </Block>
          );
        }}
      />
    </Panel>
  );
}

/**
 * The mark is 14 high, as much as the track of 8 with its margins of 3. Its margin of -2 keeps it
 * inside the right edge at 100 %.
 */
const styles = StyleSheet.create({
  track: { height: 8, marginVertical: 3, overflow: 'hidden', borderRadius: 4, backgroundColor: W.ln2 },
  stock: { height: 8, backgroundColor: W.indT },
  demand: { position: 'absolute', width: 2, height: 14, marginLeft: -2, backgroundColor: W.red },
});
