import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { esc } from '@/shared/report/esc';
import type { ReportModel } from '@/shared/report/records';
import { reportTable } from '@/shared/report/reportBody';
import { shortHours } from '../day/dayForm';
import type { TimesheetMonth } from './records';
import { absenceKey, areaText, cellText, periodText } from './texts';
import { totalOf, type View, valueAt } from './timesheetModel';

export type Project = { number?: string | null; name?: string | null };

/** The timesheet for the payroll: the whole crew with its totals, and room for two signatures. */
export function timesheetReport(
  month: TimesheetMonth,
  view: View,
  days: readonly string[],
  { number, name }: Project = {},
): ReportModel {
  const crew = month.team.map(({ worker_id }) => worker_id);
  const isMonth = view === 'month';
  const dayTotals = days.map(day => totalOf(month, crew, [day]));
  const table = reportTable({
    columns: [
      { head: wt('hg.pj_person'), width: isMonth ? '34mm' : undefined },
      ...days.map(day => ({ head: toNumber(day.slice(8)), look: 'c' as const, width: isMonth ? '7mm' : undefined })),
      { head: wt('hg.pj_total'), look: 'n', width: isMonth ? '13mm' : undefined },
    ],
    rows: month.team.map(member => [
      member.name,
      ...days.map(day => cellText(valueAt(month, member.worker_id, day))),
      shortHours(totalOf(month, [member.worker_id], days)),
    ]),
    total: [
      wt('hg.pj_day_total'),
      ...dayTotals.map(total => (total ? shortHours(total) : '')),
      shortHours(totalOf(month, crew, days)),
    ],
  });
  return {
    title: `${wt('hg.pj_tab')} · ${areaText(month.area)}`,
    sub: dotted(number, name),
    lang: lang(),
    foot: number,
    land: true,
    meta: [[wt('hg.pj_period'), periodText(view, days)]],
    html: `${table}<p>${esc(absenceKey().join(' · '))}</p>`,
    sign: [wt('hg.pj_sign_chief'), wt('hg.pj_sign_pm')],
  };
}
