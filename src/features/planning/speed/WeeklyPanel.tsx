import { weekText } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { EmptyText } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { BarsChart, LineChart } from '@/shared/charts/native';
import { TrText } from '@/ui/TrText';
import type { SpeedRecord } from './records';
import { AREAS, type AreaSeries, LEAST, type SpeedSeries, weekNumber } from './series';
import { areaName, COLORS, targetOf, targetText, tonnesOf } from './words';

type Props = { record: SpeedRecord; series: SpeedSeries | null };

/** Speed, hours and weight week by week. */
export function WeeklyPanel({ record, series }: Props) {
  const unbooked = AREAS.filter(area => toNumber(record.nohrs[area]) >= 1);
  return (
    <Panel flush title={wt('sp.weekly')} lead={wt('sp.weekly_hint')}>
      {series ? <Weeks {...{ record, series }} /> : <EmptyText>{wt('sp.no_data')}</EmptyText>}
      {unbooked.length > 0 && (
        <Sec last>
          <TrText style={WT.note}>
            {wt('sp.nohrs', {
              x: dotted(...unbooked.map(area => `${areaName(area)} ${tonnesOf(record.nohrs[area])} t`)),
            })}
          </TrText>
        </Sec>
      )}
    </Panel>
  );
}

function Weeks({ record, series }: Props & { series: SpeedSeries }) {
  const { keys, areas, now, before } = series;
  const axis = {
    labels: keys.map(weekNumber),
    sub: keys.map(key => key.slice(0, 4)),
    xTitle: t('Hafta'),
    today: now,
    todayLabel: now === null ? '' : weekText(weekNumber(keys[now] ?? '')),
  };
  const bars = (valuesOf: (area: AreaSeries) => number[], least: number) => ({
    ...axis,
    height: 200,
    values: true,
    series: AREAS.map(area => ({
      name: areaName(area),
      color: COLORS[area],
      values: valuesOf(areas[area]).map(value => (Math.abs(value) < least ? null : value)),
    })),
  });
  return (
    <>
      {AREAS.map(area => {
        const target = targetOf(record, area);
        return (
          <Sec key={area} title={areaName(area)} right={<TrText style={WT.note}>{wt('sp.kgh')}</TrText>}>
            <LineChart
              o={{
                ...axis,
                height: 240,
                series: [
                  { name: wt('sp.cum'), kind: 'actual', values: areas[area].cum },
                  { name: wt('sp.roll4'), color: '#8A8698', values: areas[area].roll },
                ],
                unit: wt('sp.kgh'),
                dec: 1,
                refs: target === null ? [] : [{ value: target, label: targetText(record, target) }],
                empty: wt('sp.no_hours_area'),
                title: dotted(areaName(area), wt('sp.weekly')),
              }}
            />
          </Sec>
        );
      })}
      <Sec title={wt('sp.w_hours')}>
        <BarsChart
          o={{
            ...bars(area => area.h, LEAST),
            unit: wt('common.hours'),
            dec: 0,
            title: wt('sp.w_hours'),
            empty: wt('sp.no_hours_any'),
          }}
        />
      </Sec>
      <Sec title={wt('sp.w_tons')} last>
        <BarsChart
          o={{
            ...bars(area => area.kg.map(kg => kg / 1000), LEAST / 1000),
            unit: 't',
            dec: 1,
            title: wt('sp.w_tons'),
            empty: wt('sp.no_tons'),
          }}
        />
        {before.kg > LEAST && (
          <TrText style={WT.note}>
            {wt('sp.pre', {
              w: `${weekText(weekNumber(before.week))}/${before.week.slice(2, 4)}`,
              t: tonnesOf(before.kg),
            })}
          </TrText>
        )}
      </Sec>
    </>
  );
}
