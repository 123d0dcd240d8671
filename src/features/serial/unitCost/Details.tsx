/*
 * Shows the products as folds and, inside an open one, what a unit costs this week and over the
 * whole time, the prices behind that, and a history by week. The sums for `week` and `all` come
 * ready in ProductFigures, while the history is counted here from boot.hist.w. Prices are not
 * edited in place: the button hands the product to the host's sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money, shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FactLine } from '@/kit/Fact';
import { FirstRows } from '@/kit/FirstRows';
import { Fold } from '@/kit/Fold';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { SeriesHost } from '../base/host';
import { productQuantity } from '../base/quantities';
import { labourCost, madeIn, unitCost } from '../base/unitCost';
import { weekName } from '../base/weeks';
import { hoursPerText, type ProductFigures, unitHours } from './figures';

type Props = { host: SeriesHost; figures: ProductFigures[] };

/** Everything that is known of each product, its weeks included. */
export function Details({ host, figures }: Props) {
  // Ids of the open folds, so several can stand open at once. A toggle sets a new array, since
  // React skips the render when it gets the same one back.
  const [open, setOpen] = useState<number[]>([]);
  return (
    <Panel title={wt('p5.ser.detail_t')} bodyStyle={{ paddingVertical: 0 }}>
      {!figures.length && <EmptyList none={wt('p5.ser.no_products')} noMatch={null} done={null} />}
      <FirstRows
        rows={figures}
        draw={each => {
          const { id, code, name, worktype_name, unit_l } = each.product;
          const isOpen = open.includes(id);
          return (
            <Fold
              key={id}
              title={[code, name].filter(Boolean).join(' ')}
              sub={dotted(worktype_name, unit_l)}
              isOpen={isOpen}
              onToggle={() => setOpen(isOpen ? open.filter(other => other !== id) : [...open, id])}
            >
              <Product host={host} figures={each} />
            </Fold>
          );
        }}
      />
    </Panel>
  );
}

function Product({
  host: { data: boot, openSheet },
  figures: { product, week, all },
}: {
  host: SeriesHost;
  figures: ProductFigures;
}) {
  const { rate, hist } = boot;
  const { id, target_h, unit_kg } = product;
  // Each label takes the product's own unit as `u`; a product without a unit name puts an empty
  // text there.
  const line = (key: string, value: string) => (
    <FactLine label={wt(`p5.ser.${key}`, { u: product.unit_l ?? '' })} value={value} />
  );
  // Giving madeIn a list of one key counts that week alone. A week stays if it has pieces or
  // hours: n = 0 with h = 5 is kept, 0 with 0 is dropped. The sort compares keys as text, newest
  // first, so it needs keys whose text order is their order in time.
  const weeks = Object.keys(hist?.w ?? {})
    .map(key => ({ key, ...madeIn(hist?.w ?? {}, [key], id) }))
    .filter(({ n, h }) => n || h)
    .sort((a, b) => (a.key < b.key ? 1 : -1));
  // A target of zero or none shows as a dash, while a weight of zero or less takes its whole line
  // away. The heading of the costs hangs on the filtered weeks, so it goes when none is left.
  return (
    <>
      <View>
        {line('lab_week_u', money(labourCost(week, rate)))}
        {line('lab_all_u', money(labourCost(all, rate)))}
        {line('mat_u', money(product.mat_cost))}
        {line('coat_u', money(product.coat_cost))}
        {line('unit_week_u', money(unitCost(week, rate, product)))}
        {line('unit_all_u', money(unitCost(all, rate, product)))}
        {line('target_u', toNumber(target_h) ? `${unitHours(target_h)} ${wt('p5.ser.h')}` : '—')}
        {toNumber(unit_kg) > 0 && line('kg_u', `${shortNumber(unit_kg, 3)} kg`)}
      </View>
      <Button
        sm
        icon="edit"
        title={wt('p5.ser.edit_prices')}
        onPress={() => openSheet({ k: 'prod', product })}
        style={{ alignSelf: 'flex-start' }}
      />
      {weeks.length > 0 && <TrText style={styles.costs}>{wt('p5.ser.eur_per')}</TrText>}
      <FirstRows
        rows={weeks}
        gap={4}
        draw={({ key, ...made }) => (
          <View key={key} style={styles.week}>
            <TrText style={[WT.note, styles.made]}>
              {`${weekName(key)}: ${productQuantity(product, made.n)}`}
              {` · ${shortNumber(made.h, 1)} ${wt('p5.ser.h')} · ${hoursPerText(made)}`}
            </TrText>
            <TrText style={styles.cost}>{money(unitCost(made, rate, product))}</TrText>
          </View>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  week: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  made: { flex: 1 },
  cost: { ...WT.note, fontFamily: F.sb, color: W.ink },
  costs: { ...WT.note, textAlign: 'right' },
});
