import { dayOfWeek, fmtD, fmtDM, weekday } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, lang, wdShort } from '@/core/texts';
import { numberText } from '@/core/written';
import { esc } from '@/shared/report/esc';
import { openReport } from '@/shared/report/openReport';
import type { ReportModel } from '@/shared/report/records';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { shortHours } from '../day/dayForm';
import { isReal, phaseName, stageName } from '../week/names';
import { type ReportDay, readWeekReport, type SplitRow, type WeekReportData } from '../week/records';
import { areaSection, SECTION_STYLE } from './areaSection';

/** Opens the work report of a week. The server's texts "day." and "common." must be there. */
export async function dailyPdf(pid: number, monday: string) {
  await openReport(dailyReport(readWeekReport(await api(`/api/daily.php?a=week_report&pid=${pid}&date=${monday}`))));
}

export function dailyReport(data: WeekReportData): ReportModel {
  const { project, kw, mon, sun, by } = data;
  const summary = data.summary ?? { total: 0, heads: 0 };
  const { number, name, client } = project;
  const week = `${wt('day.kw')} ${kw}`;
  const days = data.days.filter(({ areas }) => Object.keys(areas).length);
  const erp = sum(Object.values(summary.erp ?? {}), toNumber);
  return {
    lang: lang(),
    title: wt('day.r_title'),
    sub: dotted(number, name, client),
    badge: week,
    meta: [
      [wt('day.r_project'), dotted(number, name)],
      [wt('day.r_week'), `${week} · ${fmtD(mon)} – ${fmtD(sun)}`],
      [wt('day.r_total'), withUnit(summary.total)],
      [wt('day.r_by'), by],
    ],
    html: [
      SECTION_STYLE,
      figures(summary, days),
      erp > 0.01 ? muted(wt('day.erp_week', { h: shortHours(erp) })) : '',
      heading(wt('day.r_matrix')),
      data.people.length ? hoursByPerson(data) : muted(wt('day.r_none')),
      split(wt('day.stg_split'), data.by_stage, stageName),
      split(wt('day.ph_split'), data.by_phase, phaseName),
      ...days.flatMap(({ date, areas }) => [
        heading(`${weekday(date)} ${fmtD(date)}`),
        ...Object.entries(areas).map(([area, record]) => areaSection(area, record)),
      ]),
      days.length || !data.people.length ? '' : muted(wt('day.r_none')),
    ].join(''),
    sign: [wt('day.r_sign_chief'), wt('day.r_sign_pm')],
    foot: dotted(number || name, week),
  };
}

const withUnit = (hours: number) => `${shortHours(hours)} ${wt('day.h')}`;
const heading = (text: string) => `<h2>${esc(text)}</h2>`;
const muted = (text: string) => `<p class="mut">${esc(text)}</p>`;

/** A 0 stays empty. */
const hours = (value: unknown) => (toNumber(value) ? shortHours(toNumber(value)) : '');

function figures(summary: NonNullable<WeekReportData['summary']>, days: ReportDay[]): string {
  const { total, area, heads } = summary;
  const unsplit = toNumber(summary.unsplit?.shop) + toNumber(summary.unsplit?.site);
  const records = days.flatMap(({ areas }) => Object.values(areas));
  const progressed = new Map(
    records
      .flatMap(({ items }) => items)
      .filter(({ steps }) => steps.some(step => step.new != null && step.new > toNumber(step.old)))
      .map(({ key, kg }) => [key, toNumber(kg)]),
  );
  const weights = {
    kg: numberText(sum([...progressed.values()], toNumber)),
    w: numberText(sum(records, ({ kg }) => toNumber(kg))),
  };
  const areas = (['shop', 'site'] as const).map(key => `${wt(`common.${key}`)} ${shortHours(toNumber(area?.[key]))}`);
  return reportFigures([
    { label: wt('day.r_total'), value: withUnit(total), note: areas.join(' · ') },
    { label: wt('day.r_people'), value: heads, note: wt('day.r_people_s') },
    { label: wt('day.r_parts'), value: progressed.size, note: wt('day.r_parts_s', weights) },
    unsplit > 0.01
      ? { label: wt('day.unsplit'), value: withUnit(unsplit), note: wt('day.r_unsplit_s'), isBad: true }
      : { label: wt('day.r_days'), value: days.length, note: wt('day.r_days_s') },
  ]);
}

function hoursByPerson({ days, people }: WeekReportData): string {
  const sums = days.map(({ date }) => sum(people, person => toNumber(person.days[date])));
  return reportTable({
    columns: [
      { head: wt('day.r_name') },
      { head: wt('day.r_trade') },
      ...days.map(({ date }) => ({
        head: { html: `${esc(wdShort(dayOfWeek(date)))}<br>${esc(fmtDM(date))}` },
        look: 'n' as const,
      })),
      { head: wt('day.sum'), look: 'n' },
    ],
    rows: people.map(({ name, trade, total, ...person }) => [
      name,
      trade,
      ...days.map(({ date }) => hours(person.days[date])),
      { html: `<b>${shortHours(total)}</b>` },
    ]),
    total: [wt('day.sum'), ...sums.map(hours), shortHours(sum(sums, toNumber))],
  });
}

/** Only where some hours belong to a real stage or phase. */
function split(title: string, all: SplitRow[], nameOf: (row: SplitRow) => string): string {
  const rows = all.filter(({ shop, site }) => toNumber(shop) + toNumber(site) > 0);
  if (!rows.some(isReal)) return '';
  const table = reportTable({
    columns: [
      {},
      ...['common.shop', 'common.site', 'day.sum'].map(key => ({ head: wt(key), look: 'n' as const, width: '20%' })),
    ],
    rows: rows.map(row => [
      nameOf(row),
      hours(row.shop),
      hours(row.site),
      { html: `<b>${shortHours(toNumber(row.shop) + toNumber(row.site))}</b>` },
    ]),
  });
  return heading(title) + table;
}
