/*
 * Draws the unit cost of each product over a run of weeks or months, with the average of that run.
 * Kind, range and year together select the keys in periodsOf, and the same keys then serve the
 * axis names, the spoken range and trendOf, so the points and their names stay in step.
 */
import { useState } from 'react';
import { monthShort } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { Measure, Svg } from '@/shared/charts/native';
import { TrText } from '@/ui/TrText';
import type { SeriesBoot } from '../base/records';
import { weekName, weekNumber } from '../base/weeks';
import { Block, blocks } from './Block';
import { colorOf } from './output';
import { CHART_HEIGHT, trendChart } from './trendChart';
import { type Kind, periodsOf, trendOf, YEAR, yearsOf } from './trends';

/**
 * The ranges on offer for weeks and for months. They are texts because they serve as values of the
 * tabs and as the ends of dictionary keys.
 */
const RANGES: Record<Kind, string[]> = { w: ['6', '12', YEAR], m: ['3', '6', YEAR] };

const FIRST: Record<Kind, string> = { w: '12', m: '6' };

/** How the unit cost of each product has gone, against its average. */
export function Trends({ boot: { products, hist, rate }, day }: { boot: SeriesBoot; day: string }) {
  const [kind, setKind] = useState<Kind>('w');
  const [range, setRange] = useState(FIRST.w);
  const thisYear = day.slice(0, 4);
  const [chosenYear, setYear] = useState<string>();
  // Until a year is picked this follows `day`, so the view moves on with the new year.
  const year = chosenYear ?? thisYear;

  const periods = hist?.[kind] ?? {};
  const keys = periodsOf(periods, { kind, range, year }, day);
  const names = keys.map(kind === 'w' ? weekNumber : monthShort);
  // In January the last weeks are those of the year before.
  const isOfYear = keys.every(key => key.startsWith(year));
  // Names one end of the run: slice(0) starts at the first key and slice(-1) at the last. A week
  // goes by its bare number if all keys are of the shown year, and by weekName otherwise.
  const spoken = (at: number) => {
    const [key = ''] = keys.slice(at);
    if (kind === 'm') return monthShort(key);
    return isOfYear ? wt('p5.ser.wk', { n: weekNumber(key) }) : weekName(key);
  };

  // The range applies to the current year. For another year its tabs are disabled with none
  // marked, but the state is kept and returns with the current year. The years on offer come from
  // the months, even while weeks are shown.
  return (
    <Panel
      title={wt('p5.ser.unit_cost_t')}
      lead={wt('p5.ser.unit_cost_hint')}
      bodyStyle={[blocks, { gap: 8, paddingTop: 14 }]}
    >
      <SegTabs
        full
        options={[
          ['w', wt('p5.ser.week')],
          ['m', wt('p5.ser.month')],
        ]}
        value={kind}
        onChange={next => {
          setKind(next);
          // The range has to change along with the kind: 12 is offered for weeks but not for
          // months, and would leave no tab marked.
          setRange(FIRST[next]);
        }}
      />
      <SegTabs
        full
        options={RANGES[kind].map(each => [each, wt(`p5.ser.r.${each === YEAR ? '' : kind}${each}`)])}
        value={year === thisYear ? range : undefined}
        onChange={setRange}
        disabled={year !== thisYear}
      />
      <Select
        label={wt('p5.buy.year')}
        options={yearsOf(hist?.m ?? {}, day).map(each => [each, each])}
        value={year}
        onChange={setYear}
      />
      {keys.length > 0 && <TrText style={WT.note}>{wt('p5.ser.range', { a: spoken(0), b: spoken(-1) })}</TrText>}
      <FirstRows
        rows={products}
        first={6}
        draw={product => {
          // A period without a cost is null in `costs`. If all are null, a text replaces the chart
          // and tells a missing hourly rate from missing data.
          const { costs, average } = trendOf(product, periods, keys, rate);
          return (
            <Block
              key={product.id}
              {...product}
              note={wt('p5.ser.eur_u', { u: product.unit_l ?? '' })}
              color={colorOf(products, product)}
            >
              {costs.some(cost => cost !== null) ? (
                <Measure style={{ minHeight: CHART_HEIGHT }}>
                  {width => (
                    <Svg svg={trendChart({ names, costs, average, title: product.code }, width)} width={width} />
                  )}
                </Measure>
              ) : (
                <TrText style={WT.note}>{wt(toNumber(rate) ? 'p5.ser.nodata' : 'p5.ser.no_rate')}</TrText>
              )}
              <TrText style={WT.note}>{`${wt('p5.ser.avg_range')}: ${money(average)}`}</TrText>
            </Block>
          );
        }}
      />
    </Panel>
  );
}
