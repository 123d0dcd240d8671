import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { monthShort, today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { percentText, shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { Measure, Svg } from '@/shared/charts/native';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { lastMonths } from '../base/months';
import { lastWeeks, weekNumber } from '../base/weeks';
import { CHART_HEIGHT } from './columns';
import { difference } from './difference';
import { PeriodList } from './PeriodList';
import { totalOf, typeName, typesOf, type Work, workIn } from './targets';
import { targetsChart } from './targetsChart';

type Mode = 'w' | 'm';

/** The hours that the workshop has booked, against those that its output should have taken. */
export function Hours({ host: { data: boot, go } }: { host: SeriesHost }) {
  const { products, types, hist, menu } = boot;
  const [mode, setMode] = useState<Mode>('w');
  const [picked, setPicked] = useState('');

  const day = today();
  const all = typesOf(products);
  // A product may have got another type since.
  const chosen = all.includes(picked) ? picked : '';
  const shown = chosen ? [chosen] : all;
  const [weeks, months] = useMemo(
    () => [workIn(hist?.w ?? {}, products), workIn(hist?.m ?? {}, products)],
    [hist, products],
  );
  const isWeekly = mode === 'w';
  const work = isWeekly ? weeks : months;
  const lastFour = lastWeeks(4, day);
  const now = isWeekly ? lastWeeks(1, day) : lastMonths(1, day);
  const columns = (isWeekly ? lastWeeks(12, day) : lastMonths(12, day)).map(key => ({
    name: isWeekly ? weekNumber(key) : monthShort(key).slice(0, 3),
    ...totalOf(work, [key], shown),
  }));
  const withoutTarget = products.filter(({ target_h }) => !toNumber(target_h)).map(({ code }) => code);

  return (
    <>
      <SegTabs
        full
        options={[
          ['w', wt('p5.ser.weekly')],
          ['m', wt('p5.ser.monthly')],
        ]}
        value={mode}
        onChange={setMode}
      />
      {all.length > 1 && (
        <Select
          label={wt('p5.ser.wtype')}
          options={[['', wt('common.all')], ...all.filter(Boolean).map(code => [code, typeName(types, code)] as const)]}
          value={chosen}
          onChange={setPicked}
        />
      )}
      <Row>
        <TrText style={[WT.note, styles.note]}>{wt('p5.ser.shop_only')}</TrText>
        {menu.some(({ k }) => k === 'puantaj') && (
          <Button sm title={wt('p5.ser.m.puantaj')} onPress={() => go('puantaj')} />
        )}
      </Row>
      {withoutTarget.length > 0 && <NoteBox>{wt('p5.ser.target_missing', { x: withoutTarget.join(', ') })}</NoteBox>}
      <KpiGrid
        items={[
          tile(wt(isWeekly ? 'p5.ser.this_week' : 'p5.ser.this_month'), totalOf(work, now, shown)),
          tile(wt('p5.ser.last4'), totalOf(weeks, lastFour, shown)),
          ...all.map(code => {
            const four = totalOf(weeks, lastFour, [code]);
            return {
              label: typeName(types, code),
              main: [[four.target ? percentText((four.hours / four.target) * 100, 1) : '—']] as const,
              bad: isOver(four),
              subs: [{ t: wt('p5.ser.of_target') }],
            };
          }),
        ]}
      />
      {work.size > 0 && (
        <Panel title={wt('p5.ser.real_vs_target')} lead={wt('p5.ser.chart_hint')}>
          <Measure style={styles.chart}>
            {width => <Svg svg={targetsChart(columns, width, wt('p5.ser.real_vs_target'))} width={width} />}
          </Measure>
          {isWeekly && <TrText style={WT.cap}>{wt('p5.ser.wk_axis')}</TrText>}
        </Panel>
      )}
      <PeriodList key={mode} {...{ work, types, shown, isWeekly }} />
    </>
  );
}

type Totals = Pick<Work, 'hours' | 'target'>;

/** 126 % of a target sounds like a success. */
const isOver = (work: Totals) => work.target > 0 && difference(work).isOver;

const tile = (label: string, work: Totals) => ({
  label,
  main: [[`${shortNumber(work.hours, 1)} / ${shortNumber(work.target, 1)}`, wt('p5.ser.h')]] as const,
  bad: isOver(work),
  subs: [{ t: wt('p5.ser.real_target') }],
});

const styles = StyleSheet.create({
  note: { flex: 1 },
  chart: { minHeight: CHART_HEIGHT },
});
