/*
 * Shows, for one picked month, what a unit of each product cost and how far that is from the month
 * before. Months settles the month and its neighbour in the list, and Month asks monthOf for both
 * and compares them. A month found in boot.months is called closed, any other live.
 */
import { useState } from 'react';
import { monthShort } from '@/core/dates';
import { rounded } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { money, shortNumber } from '@/core/written';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { productQuantity } from '../base/quantities';
import type { SerialProduct, SeriesBoot } from '../base/records';
import { Strong } from '../base/Strong';
import { Block, blocks } from './Block';
import { hoursPerText } from './figures';
import { monthOf, monthsOf } from './months';

/** What each product has cost in a month. */
export function Months({ boot, day }: { boot: SeriesBoot; day: string }) {
  const closed = boot.months ?? [];
  const months = monthsOf(closed, day);
  const [picked, pick] = useState('');
  // Nothing picked yet, or a month no longer in the list, gives -1 from indexOf and so falls back
  // to place 0. The list has to run from newest to oldest, because place + 1 is taken as the month
  // before.
  const place = Math.max(0, months.indexOf(picked));
  const month = months[place] ?? '';
  return (
    <Panel title={wt('p5.ser.month_t')} bodyStyle={[blocks, { gap: 8, paddingTop: 14 }]}>
      <Select
        label={wt('p5.ser.month')}
        options={months.map(each => [each, monthShort(each)])}
        value={month}
        onChange={pick}
      />
      <TrText style={WT.note}>
        {wt(closed.some(({ ym }) => ym === month) ? 'p5.ser.month_closed' : 'p5.ser.month_live')}
      </TrText>
      <FirstRows
        rows={boot.products}
        draw={product => <Month key={product.id} {...{ boot, product, month }} before={months[place + 1]} />}
      />
    </Panel>
  );
}

type Props = { boot: SeriesBoot; product: SerialProduct; month: string; before?: string };

function Month({ boot, product, month, before }: Props) {
  const { made, rate, material, coating, labour, cost } = monthOf(boot, month, product);
  const earlier = before ? monthOf(boot, before, product).cost : null;
  // Without a cost on both sides there is no change, and a dash stands for it. Rounding comes
  // before the sign is judged: 39.004 against 39 is no rise, 41.50 against 39 is +2.50 in red.
  const change = cost === null || earlier === null ? null : rounded(cost - earlier, 2);
  // The total keeps a null cost as null, because null * 10 is 0 in JavaScript and would read as a
  // real sum.
  return (
    <Block code={product.code} value={money(cost)}>
      <TrText style={WT.note}>
        {`${wt('p5.ser.made')} ${productQuantity(product, made.n)} · ${wt('p5.ser.hours')} ${shortNumber(made.h, 1)}`}
        {` · ${hoursPerText(made)}`}
      </TrText>
      <TrText style={WT.note}>
        {`${wt('p5.ser.lab_per')} ${money(labour)}`}
        {rate > 0 && ` (${money(rate)}/${wt('p5.ser.h')})`}
        {` · ${wt('p5.ser.mat_per')} ${money(material)} · ${wt('p5.ser.coat_per')} ${money(coating)}`}
      </TrText>
      <TrText style={WT.note}>
        {`${wt('p5.ser.total_cost')} ${money(cost === null ? null : cost * made.n)} · ${wt('p5.ser.vs_prev_m')} `}
        {change === null ? (
          '—'
        ) : (
          <Strong color={change > 0 ? W.red : W.ok}>{`${change > 0 ? '+' : '−'}${money(Math.abs(change))}`}</Strong>
        )}
      </TrText>
    </Block>
  );
}
