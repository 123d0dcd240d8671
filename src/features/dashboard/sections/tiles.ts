import { fmtD } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { hoursText, tonnesText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { numberText, percentText } from '@/core/written';
import type { OverviewContext } from '@/features/dashboard/model';
import type { Forecast, OverviewKpi } from '@/features/dashboard/records';
import type { KpiTile, KpiValue } from '@/kit/KpiGrid';
import { openHref } from '@/shell/links/openHref';
import { areaName, areaOrder } from './areas';

type TileBuilder = (context: OverviewContext) => KpiTile | null;
type Line = NonNullable<KpiTile['subs']>[number];

const progress: TileBuilder = ({ overview: { can, kpi } }) => {
  const { pct, plan_pct, components } = kpi;
  if (!can.track || !isSet(pct)) return null;
  const status = planLine(kpi);
  const phases = components.map(each => `${wt(`ov.ph.${each.key}`)} ${percentText(each.pct)}`);
  return {
    label: wt('ov.k.progress'),
    main: [[percentText(pct, 1), isSet(plan_pct) ? `/ ${wt('ov.k.plan', { v: percentText(plan_pct, 1) })}` : '']],
    bad: status.bad,
    subs: [status, { t: phases.length > 1 ? wt('ov.k.comp', { l: phases.join(' · ') }) : '' }],
  };
};

/** How far the progress is from plan. */
export function planLine({ pct, plan_pct }: OverviewKpi): Line {
  if (!isSet(plan_pct)) return { t: wt('ov.k.no_plan') };
  // Rounded, so that no trace of the sum decides at the thresholds.
  const ahead = rounded(toNumber(pct) - toNumber(plan_pct), 2);
  if (Math.abs(ahead) < 0.5) return { t: wt('ov.k.on_plan') };
  const n = numberText(Math.abs(ahead), 1);
  return ahead > 0 ? { t: wt('ov.k.ahead', { n }), good: true } : { t: wt('ov.k.behind', { n }), bad: ahead <= -2 };
}

const areas: TileBuilder = ({ overview: { can, kpi }, focus, pid }) => {
  if (!can.track || !isSet(kpi.pct)) return null;
  const own = areaOrder(focus).filter(area => isSet(kpi[`${area}_pct`]));
  const weights = own.map(area =>
    wt('ov.k.area_t', {
      a: areaName(area),
      d: tonnesText(kpi.area_kg_done?.[area]),
      t: tonnesText(toNumber(kpi.area_kg_total?.[area]) || kpi.kg_total),
    }),
  );
  return {
    label: wt('ov.k.areas'),
    main: own.length ? own.map((area): KpiValue => [percentText(kpi[`${area}_pct`], 1), areaName(area)]) : [['—']],
    subs: [{ t: weights.join(' · ') }, { t: kpi.site_ahead ? wt('ov.k.site_ahead') : '', bad: true }],
    onPress: () => openHref(`/project.php?id=${pid}&tab=liste`),
  };
};

const finish: TileBuilder = ({ overview: { can, kpi }, pid, mayOpen }) => {
  const { plan_end, slip_days } = kpi;
  // Null says that there is no date; a missing one is none of the viewer's business.
  if (!can.track || plan_end === undefined) return null;
  const forecast = kpi.forecast ?? {};
  const slip = toNumber(slip_days);
  const schedule = `/schedule.php?pid=${pid}`;
  return {
    label: wt('ov.k.finish'),
    main: [plan_end ? [fmtD(plan_end)] : [wt('ov.k.no_end'), '', false, true]],
    bad: forecast.late || forecast.state === 'too_slow',
    subs: [
      { t: plan_end ? '' : wt('ov.k.no_end_sub') },
      forecastLine(forecast, !!plan_end),
      { t: paceText(forecast) },
      { t: slip ? wt('ov.k.slip', { n: `${slip > 0 ? '+' : '−'}${Math.abs(slip)}` }) : '', bad: slip > 0 },
    ],
    onPress: mayOpen(schedule) ? () => openHref(schedule) : undefined,
  };
};

function forecastLine({ state, basis, date, late, days_late, days_early }: Forecast, hasEnd: boolean): Line {
  switch (state) {
    case 'done':
      return { t: wt('ov.k.fc_done') };
    case 'too_slow':
      return { t: wt('ov.k.fc_slow'), bad: true };
    case 'no_pace':
      return { t: wt('ov.k.fc_no_pace'), bad: hasEnd };
    case 'ok': {
      const d = fmtD(date);
      const day = basis === 'plan' ? wt('ov.k.fc_plan', { d }) : wt('ov.k.fc', { d });
      if (late) return { t: `${day} · ${wt('ov.k.fc_late', { n: numberText(days_late) })}`, bad: true };
      if (!toNumber(days_early)) return { t: `${day} · ${wt('ov.k.fc_in')}` };
      return { t: `${day} · ${wt('ov.k.fc_early', { n: numberText(days_early) })}`, good: toNumber(days_early) > 0 };
    }
    default:
      return { t: wt('ov.k.fc_short') };
  }
}

function paceText({ state, pace_week, need_week }: Forecast) {
  if (!isSet(pace_week) || state === 'done' || state === 'no_pace') return '';
  const a = percentText(pace_week, 1);
  return isSet(need_week) ? wt('ov.k.pace', { a, b: percentText(need_week, 1) }) : wt('ov.k.pace1', { a });
}

const hours: TileBuilder = ({ overview: { can, kpi }, focus, pid }) => {
  const { hours_week: week, hours_src: sources } = kpi;
  if (!week || !(can.track || can.hours)) return null;
  const plan = toNumber(week.plan) > 0 ? `${wt('ov.k.hours_plan', { n: numberText(week.plan) })} ` : '';
  const s = hoursText(sources?.sys);
  const e = hoursText(sources?.erp);
  return {
    label: wt('ov.k.hours'),
    main: [[hoursText(week.total), plan + wt('common.hours')]],
    subs: [
      {
        t: areaOrder(focus)
          .map(area => `${areaName(area)} ${hoursText(week[area])}`)
          .join(' · '),
      },
      { t: toNumber(week.erp_h) > 0 ? wt('ov.k.hours_erp_w', { n: hoursText(week.erp_h) }) : '' },
      { t: toNumber(sources?.erp) > 0 ? `${wt('ov.k.hours_proj')}: ${wt('ov.k.hours_src', { s, e })}` : '' },
    ],
    onPress: can.hours ? () => openHref(`/daily_work.php?pid=${pid}#/hafta`) : undefined,
  };
};

const open: TileBuilder = ({ overview: { kpi }, focus }) => {
  const { tasks, tasks_late, insp, insp_late, ncr, ncr_late } = kpi.open ?? {};
  const hasTasks = isSet(tasks);
  const hasQuality = isSet(insp) || isSet(ncr);
  if (!hasTasks && !hasQuality) return null;
  const isTaskLate = toNumber(tasks_late) !== 0;
  const isQualityLate = toNumber(insp_late) !== 0 || toNumber(ncr_late) !== 0;
  const values: KpiValue[] = [];
  if (hasTasks) values.push([numberText(tasks), wt('ov.k.tasks'), isTaskLate]);
  if (hasQuality) values.push([numberText(toNumber(insp) + toNumber(ncr)), wt('ov.k.insp_ncr'), isQualityLate]);
  return {
    label: wt('ov.k.open'),
    main: focus === 'quality' ? values.reverse() : values,
    subs: [
      hasTasks && isTaskLate
        ? { t: wt('ov.k.late_tasks', { n: numberText(tasks_late) }), bad: true }
        : { t: hasTasks ? wt('ov.k.none_late') : '' },
      { t: hasQuality ? wt('ov.k.open_sub', { i: toNumber(insp), n: toNumber(ncr) }) : '', bad: isQualityLate },
    ],
  };
};

/** By the names that the server's layouts call them. */
export const TILE_BUILDERS = { progress, areas, finish, hours, open };

/** The tiles of these names in their order; unknown ones are left out. */
export const tilesOf = (names: readonly string[], context: OverviewContext) =>
  names.map(name => (TILE_BUILDERS as Partial<Record<string, TileBuilder>>)[name]?.(context) ?? null);
