/*
 * Charts the output of twelve weeks for the chosen products of one unit. The unit and the chosen
 * products are state; the layers are worked out from them on each render and feed both the legend
 * and the chart, so the two agree in names and colours.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Chips } from '@/kit/Chips';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { Legend, Measure, NoChart, Svg } from '@/shared/charts/native';
import { TrText } from '@/ui/TrText';
import { unitName, unitOf } from '../base/quantities';
import type { SeriesBoot } from '../base/records';
import { lastWeeks, weekNumber } from '../base/weeks';
import { CHART_HEIGHT } from '../hours/columns';
import { mainProducts, mainUnit, outputOf, unitsOf } from './output';
import { outputChart } from './outputChart';

/** What was made in the last weeks, in one unit at a time: pieces and kilograms have no sum. */
export function Output({ boot: { products, hist }, day }: { boot: SeriesBoot; day: string }) {
  const [picked, setUnit] = useState(() => mainUnit(products));
  // The starting choice is made once, on the first render, so a product added while the panel
  // stands is not chosen by itself. Ids of all units share this list, and a toggle touches one id,
  // so a choice made in one unit is still there after a look at another.
  const [chosen, setChosen] = useState(() => mainProducts(products));
  const units = unitsOf(products);
  // A product may have got another unit since.
  const unit = units.includes(picked) ? picked : mainUnit(products);
  const keys = lastWeeks(12, day);
  const layers = outputOf(products, { weeks: hist?.w ?? {}, keys, unit, chosen });
  const toggle = (id: number) => setChosen(chosen.includes(id) ? chosen.filter(each => each !== id) : [...chosen, id]);

  // The tabs appear from two units on, and the chips offer products of the shown unit. If every
  // value in every layer is zero, or there is no layer, a notice takes the place of legend and
  // chart.
  return (
    <Panel title={wt('p5.ser.weekly_prod')} lead={wt('p5.ser.weekly_hint')} bodyStyle={{ gap: 8 }}>
      {units.length > 1 && (
        <>
          <TrText style={WT.note}>{wt('p5.ser.chart_unit_q')}</TrText>
          <SegTabs full options={units.map(each => [each, unitName(each)])} value={unit} onChange={setUnit} />
        </>
      )}
      <TrText style={WT.note}>{wt('p5.ser.show_in_chart')}:</TrText>
      <Chips
        items={products.filter(product => unitOf(product) === unit).map(({ id, code }) => [id, code])}
        value={chosen}
        onChange={toggle}
      />
      {layers.some(({ values }) => values.some(Boolean)) ? (
        <View>
          <Legend items={layers.map(({ name, color }) => ({ name, color, box: true }))} />
          <Measure style={{ minHeight: CHART_HEIGHT }}>
            {width => (
              <Svg svg={outputChart(layers, keys.map(weekNumber), width, wt('p5.ser.weekly_prod'))} width={width} />
            )}
          </Measure>
          <TrText style={WT.cap}>{dotted(wt('p5.ser.wk_axis'), wt('p5.ser.chart_unit', { u: unitName(unit) }))}</TrText>
        </View>
      ) : (
        <NoChart>{wt('p5.ser.nodata')}</NoChart>
      )}
    </Panel>
  );
}
