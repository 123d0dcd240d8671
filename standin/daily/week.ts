import type { Context } from 'hono';
import type { DailyMonths, DailyWeek } from '@/features/daily/week/records';
import type { Area } from '@/steel/records';
import { addDays, mondayOf, today, weekOf } from '../days';
import { crewOf, memberIn, people } from '../people/people';
import { tradeIn } from '../people/records';
import type { Env } from '../protocol';
import type { State } from '../state';
import { AREAS } from '../steel/figures';
import { sum } from '../sum';
import { bulkOf } from './bulk';
import { absentIn } from './crews';
import { days, hoursOf, wholeDays, workedIn } from './days';
import { coverIn, manualHours, manualIn, manualTotal } from './manual';
import { typeNames } from './partList';
import type { Day } from './records';
import { approverOf } from './responsible';
import { reader } from './rights';
import { byArea, headsOf, splitHours, weekSums } from './sums';

/** `a=week` */
export function week(c: Context<Env>): DailyWeek {
  const { state, user, pid, sites, approves, writes, areas, own } = reader(c);
  const { lang } = user;
  const mon = mondayOf(c.req.query('date') || today());
  const steel = state.steel(pid);
  const all = days(state, pid);
  const ofWeek = weekDays(all, mon);
  const here = splitHours(steel, ofWeek, lang);
  const whole = splitHours(steel, all, lang);
  const sys = sum(all, hoursOf);
  const manual = manualTotal(state, pid);
  const crew = [...new Set(AREAS.flatMap(area => crewOf(state, pid, area)))];
  const texts = <T>(textOf: (area: Area) => T | null) =>
    Object.fromEntries(
      areas.flatMap(area => {
        const text = textOf(area);
        return text ? [[area, text]] : [];
      }),
    );
  return {
    mon,
    sun: addDays(mon, 6),
    ...weekOf(mon),
    today: today(),
    days: wholeDays(ofWeek).map(({ work_date, area, site, status }) => ({ work_date, area, fab_site: site, status })),
    summary: weekSums(state, pid, ofWeek, mon),
    sites,
    by_site: siteSums(ofWeek),
    my_site: sites.find(site => site === user.company),
    can_approve: approves,
    can_bulk: { shop: writes('shop', own), site: writes('site', '') },
    team: crew.map(person => ({
      worker_id: person.worker_id,
      name: person.name,
      trade_name: tradeIn(lang, person.trade),
      area: memberIn(person, pid)?.area,
      site: person.employer === 'sub' ? '' : person.employer,
    })),
    ...bulkOf(state, sites, ofWeek),
    worked: workedIn(ofWeek),
    erp_cover: texts(area => coverIn(state, pid, area, lang, mon, addDays(mon, 6))),
    absent: absentIn(state, crew, mon, addDays(mon, 6)),
    dup: doubleBookings(state, pid, mon),
    stages: steel.stages.map(({ code, name }) => ({ code: String(code), name })),
    by_stage: here.stages,
    by_phase: here.phases,
    by_stage_project: whole.stages,
    by_phase_project: whole.phases,
    type_names: typeNames(steel, lang),
    project_total: { total: sys + manual.erp, src: { sys, ...manual } },
    approver: texts(area => approverOf(state, pid, area, lang)),
    manual: manualHours(state, pid),
  };
}

export const weekDays = (all: Day[], mon: string) =>
  all.filter(({ work_date }) => work_date >= mon && work_date <= addDays(mon, 6));

/** The workshop's records by day and company. */
function siteSums(all: Day[]): DailyWeek['by_site'] {
  const sums: DailyWeek['by_site'] = {};
  for (const { work_date, site } of all.filter(day => day.site)) {
    const records = all.filter(day => day.work_date === work_date && day.site === site);
    sums[work_date] = { ...sums[work_date], [site]: { h: sum(records, hoursOf), n: headsOf(records) } };
  }
  return sums;
}

/** People of the project who stand in several records of one day, also of other projects. */
function doubleBookings(state: State, pid: number, mon: string): DailyWeek['dup'] {
  const records = state.projects.flatMap(({ id, number }) =>
    weekDays(days(state, id), mon).map(day => ({ ...day, label: [number, day.sub].filter(Boolean).join(' '), id })),
  );
  return people(state).flatMap(({ worker_id, name }) => {
    const own = records.filter(({ worker_hours }) => worker_hours[worker_id]);
    const dates = [...new Set(own.filter(({ id }) => id === pid).map(({ work_date }) => work_date))];
    return dates.flatMap(date => {
      const rows = own
        .filter(({ work_date }) => work_date === date)
        .map(({ label, area, worker_hours }) => ({ label, area, h: worker_hours[worker_id] ?? 0 }));
      return rows.length > 1 ? [{ name, date, rows, total: sum(rows, ({ h }) => h) }] : [];
    });
  });
}

/** The last day of "2030-05". */
const lastOf = (ym: string) => {
  const next = addDays(`${ym}-01`, 31);
  return addDays(next, -Number(next.slice(8)));
};

/** `a=months`: a year, else the latest with hours. */
export function months(c: Context<Env>): DailyMonths {
  const { state, user, pid } = reader(c);
  const { lang } = user;
  const all = days(state, pid);
  const years = [...new Set(all.map(({ work_date }) => Number(work_date.slice(0, 4))))].reverse();
  const yr = Number(c.req.query('yr')) || years[0] || Number(today().slice(0, 4));
  const ofYear = all.filter(({ work_date }) => work_date.startsWith(`${yr}-`));
  const sumsOf = (ym: string) => {
    const sys = byArea(
      ofYear.filter(({ work_date }) => work_date.startsWith(ym)),
      hoursOf,
    );
    const { all: both, ...erp } = manualIn(state, pid, `${ym}-01`, lastOf(ym));
    return {
      sys: sys.shop + sys.site,
      erp: erp.shop + erp.site + both,
      total: sys.shop + sys.site + erp.shop + erp.site + both,
      shop: sys.shop + erp.shop,
      site: sys.site + erp.site,
    };
  };
  const numbers = Array.from({ length: 12 }, (_, i) => `${yr}-${String(i + 1).padStart(2, '0')}`);
  const totals = Object.fromEntries(numbers.map(ym => [ym, sumsOf(ym)] as const).filter(([, { total }]) => total));
  return {
    yr,
    years,
    months: Object.keys(totals),
    people: people(state).flatMap(({ worker_id, name, trade }) => {
      const own = (days: Day[]) => byArea(days, ({ worker_hours }) => worker_hours[worker_id] ?? 0);
      const { shop, site } = own(ofYear);
      if (!shop && !site) return [];
      const m = Object.keys(totals).flatMap(ym => {
        const sums = own(ofYear.filter(({ work_date }) => work_date.startsWith(ym)));
        return sums.shop + sums.site ? [[ym, sums]] : [];
      });
      return { name, trade: tradeIn(lang, trade), m: Object.fromEntries(m), shop, site, total: shop + site };
    }),
    totals,
    ...splitHours(state.steel(pid), ofYear, lang),
  };
}
