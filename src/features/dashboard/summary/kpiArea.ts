import { daysBetween, fmtDM, mondayOf } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { rounded } from '@/core/numbers';
import { hoursText, tonnesText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { numberText, percentText } from '@/core/written';
import type { SummaryContext } from '@/features/dashboard/model';
import type { AreaProgress } from '@/features/dashboard/summaryRecords';
import type { KpiTile } from '@/kit/KpiGrid';
import { openHref } from '@/shell/links/openHref';
import type { Area } from '@/steel/records';
import { isoWeek } from './rules';

/** Points behind the plan from which it is said, and from which it is bad. */
const BEHIND = 0.5;
const FAR_BEHIND = 2;

type TileOf = (own: AreaProgress, area: Area, context: SummaryContext) => KpiTile;

/** How the workshop or the site stands. `open` is the overview's tile of open items. */
export function kpiArea(context: SummaryContext, area: Area, open: KpiTile | null | undefined): KpiTile[] {
  const own = context.summary.rk?.[area];
  if (!own) return open ? [open] : [];
  const tiles = [progress, end, hours, area === 'shop' ? shipping : incoming].map(tile => tile(own, area, context));
  return open ? [...tiles, { ...open, label: wt(`hg.ov_k_open_${area}`) }] : tiles;
}

const progress: TileOf = ({ pct, plan, kg_done, kg_total }, area, { summary, pid }) => {
  // Rounded, so that no trace of a sum decides at the thresholds.
  const gap = plan == null ? null : rounded(plan - toNumber(pct), 2);
  return {
    label: wt(`hg.ov_k_prog_${area}`),
    main: [[percentText(pct, 1), plan == null ? '' : `/ ${wt(`hg.ov_plan_${area}`, { p: percentText(plan) })}`]],
    subs: [
      { t: standing(gap), bad: gap !== null && gap > FAR_BEHIND },
      { t: wt('hg.ov_t', { d: tonnesText(kg_done), t: tonnesText(kg_total) }) },
    ],
    onPress: summary.view.links.work ? () => openHref(`/work_done.php?pid=${pid}&area=${area}`) : undefined,
  };
};

function standing(gap: number | null) {
  if (gap === null) return wt('hg.ov_no_dates');
  return gap > BEHIND ? wt('hg.ov_behind', { n: numberText(gap) }) : wt('hg.ov_on_plan');
}

const end: TileOf = (own, area) => ({
  label: wt(`hg.ov_k_end_${area}`),
  main: [[own.end ? wt('hg.ov_wk', { w: isoWeek(own.end) }) : '—']],
  subs: [
    forecast(own),
    { t: own.pace == null ? '' : wt('hg.ov_pace', { a: percentText(own.pace, 1), b: percentText(own.need, 1) }) },
  ],
});

function forecast({ fc, end }: AreaProgress) {
  if (!fc) return { t: wt('hg.ov_fc_none') };
  if (fc === 'done') return { t: wt('hg.ov_fc_done') };
  if (fc === 'slow') return { t: wt('hg.d1_fc_slow') };
  const text = wt('hg.ov_fc', { w: isoWeek(fc) });
  if (!end || fc <= end) return { t: text };
  // As the two weeks on the tile differ.
  const weeks = Math.max(1, daysBetween(mondayOf(end), mondayOf(fc)) / 7);
  return { t: `${text} · ${wt('hg.ov_late_w', { n: weeks })}`, bad: true };
}

const hours: TileOf = ({ hours_week, plan_week }, area, { summary, pid }) => ({
  label: wt(`hg.ov_k_hours_${area}`),
  main: [[hoursText(hours_week), plan_week ? `/ ${wt('hg.ov_plan_h', { n: numberText(plan_week) })}` : '']],
  subs: [{ t: plan_week === 0 ? wt(`hg.ov_out_plan_${area}`) : '' }],
  onPress: summary.view.links.hours ? () => openHref(`/hours_summary.php?pid=${pid}&area=${area}`) : undefined,
});

const shipping: TileOf = ({ ship: { pk, plan, way, no, way_kg } }) => ({
  label: wt('hg.ov_k_ship'),
  main: [[numberText(pk + plan), wt('hg.ov_ship_ready')]],
  subs: [{ t: way ? wt('hg.ov_ship_way', { no, t: tonnesText(way_kg) }) : wt('hg.ov_ship_none') }],
});

const incoming: TileOf = ({ ship: { way, no, way_kg, eta, heavy } }) => ({
  label: wt('hg.ov_k_incoming'),
  main: [[numberText(way), wt('hg.ov_way')]],
  subs: way
    ? [
        { t: wt('hg.ov_in_line', { no, t: tonnesText(way_kg), d: fmtDM(eta) }) },
        { t: wt('hg.ov_heavy', { kg: numberText(heavy) }), bad: true },
      ]
    : [{ t: wt('hg.ov_ship_none') }],
});
