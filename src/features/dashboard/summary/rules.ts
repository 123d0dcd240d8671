import { isoWeekOf } from '@/core/dates';
import type { DashboardView } from '@/features/dashboard/model';
import { W } from '@/kit/tables';
import type { Area } from '@/steel/records';

/** The areas' colours in the charts of the summary. */
export const AREA_COLORS = { shop: W.line.muh, site: W.line.atl, quality: W.line.kal };

/** What the summary shows. `sub` is "q" under the quality tab of a workshop or site focus. */
export function viewOf(focus: string, sub: string, qualityArea: Area): DashboardView {
  if (focus === 'buy' || focus === 'hse') return { kind: focus };
  if (focus === 'quality') return { kind: 'q', area: qualityArea };
  if (focus === 'shop' || focus === 'site') return { kind: sub === 'q' ? 'q' : 'area', area: focus };
  return { kind: 'pm' };
}

/** The number of the day's week. */
export const isoWeek = (day: string | null | undefined) => (day ? isoWeekOf(day).kw : null);

/** Rejected checks in %; null when nothing was checked. */
export const rejectRate = (bad: number, checked: number) => (checked ? (bad / checked) * 100 : null);
