import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { numberText } from '@/core/written';
import type { ReportModel } from '@/shared/report/records';
import { reportTable } from '@/shared/report/reportBody';
import type { Area } from '@/steel/records';
import { areaText } from '../timesheet/texts';
import type { Project } from '../timesheet/timesheetReport';
import { type HourPeriod, hourValue, type Mode, periodTitle } from './periods';
import type { HoursSummaryData } from './records';
import { planText } from './texts';

type Options = { periods: readonly HourPeriod[]; areas: readonly Area[]; mode: Mode; project?: Project };

/** Planned and booked hours of the whole project as a document. */
export function hoursReport({ plan, real }: HoursSummaryData, options: Options): ReportModel {
  const { areas, project } = options;
  return {
    title: wt('hg.nav_saat_ozeti'),
    lang: lang(),
    sub: dotted(project?.number, project?.name),
    foot: project?.number,
    meta: areas.map(area => [
      wt('hg.hs_area_h', { a: areaText(area) }),
      `${numberText(real[area])} / ${planText(toNumber(plan[area]))} ${wt('hg.pj_hs')}`,
    ]),
    html: hoursReportTable(options),
  };
}

function hoursReportTable({ periods, areas, mode }: Options): string {
  const figure = (head: string) => ({ head, look: 'n' as const });
  return reportTable({
    columns: [
      { head: wt(mode === 'm' ? 'hg.month' : 'hg.pj_week') },
      ...areas.flatMap(area => [
        figure(`${areaText(area)} ${wt('hg.hs_plan_c')}`),
        figure(`${areaText(area)} ${wt('hg.hs_real_c')}`),
        figure(wt('hg.hs_diff_c')),
      ]),
    ],
    rows: periods.map(period => [
      periodTitle(period),
      ...areas.flatMap(area => {
        const [plan, real] = [hourValue(period, area, 'plan'), hourValue(period, area, 'real')];
        const diff = Math.round(real - plan);
        return [numberText(plan), numberText(real), `${diff > 0 ? '+' : ''}${numberText(diff)}`];
      }),
    ]),
  });
}
