import { isoWeekOf } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import type { KpiTile } from '@/kit/KpiGrid';
import type { Area } from '@/steel/records';
import { areaText } from '../timesheet/texts';
import { hourTotal } from './periods';
import type { HoursSummaryData } from './records';
import { diffText, planText } from './texts';

/** How the hours stand: each area so far, the current week, and what is left of the plan. */
export const hourTiles = (data: HoursSummaryData, areas: readonly Area[]): KpiTile[] => [
  ...areas.map(area => areaTile(data, area)),
  weekTile(data, areas),
  restTile(data, areas),
];

function areaTile({ rows, this_mon, ...data }: HoursSummaryData, area: Area): KpiTile {
  const [real, plan, done] = [toNumber(data.real[area]), toNumber(data.plan[area]), toNumber(data.done[area])];
  const toDate = hourTotal(
    rows.filter(({ mon }) => mon <= this_mon),
    area,
    'plan',
  );
  const forecast = done > 0 && `${wt('hg.hs_fc')} ${numberText((real / done) * 100)} / ${planText(plan)}`;
  const [overtime, rework, dismantling] = [
    toNumber(data.ot?.[area]),
    toNumber(data.rework?.[area]),
    toNumber(data.dem?.[area]),
  ];
  return {
    label: wt('hg.hs_area_h', { a: areaText(area) }),
    main: [[numberText(real), wt('hg.pj_hs')]],
    subs: [
      { t: `${wt('hg.hs_to_date', { p: numberText(toDate) })} · ${diffText(real, toDate)}` },
      { t: dotted(wt('hg.hs_done_pct', { p: percentText(done) }), forecast) },
      { t: overtime && wt('hg.d1_ot', { h: numberText(overtime), w: numberText(toNumber(data.ot_we?.[area])) }) },
      { t: rework && wt('hg.d1_rw', { h: numberText(rework) }) },
      { t: dismantling && wt('hg.d1_dem', { h: numberText(dismantling) }) },
    ].map(({ t }) => ({ t: t || '' })),
  };
}

function weekTile({ rows, this_mon, today }: HoursSummaryData, areas: readonly Area[]): KpiTile {
  const week = rows.filter(({ mon }) => mon === this_mon);
  const [real, plan] = (['real', 'plan'] as const).map(kind => sum(areas, area => hourTotal(week, area, kind)));
  return {
    label: wt('hg.hs_this_week', { w: week[0]?.w ?? isoWeekOf(today).kw }),
    main: [[numberText(real), wt('hg.pj_hs')]],
    subs: [{ t: `${planText(toNumber(plan))} · ${diffText(toNumber(real), toNumber(plan))}` }],
  };
}

function restTile({ plan, real }: HoursSummaryData, areas: readonly Area[]): KpiTile {
  const planned = sum(areas, area => toNumber(plan[area]));
  const rest = planned - sum(areas, area => toNumber(real[area]));
  return {
    label: wt('hg.hs_left'),
    main: [[numberText(Math.max(0, rest)), wt('hg.pj_hs'), rest < 0]],
    subs: [
      {
        t: dotted(
          wt('hg.hs_plan_total', { h: numberText(planned) }),
          rest < 0 && wt('hg.hs_more', { h: numberText(-rest) }),
        ),
      },
    ],
  };
}
