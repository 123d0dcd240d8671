import type { Context } from 'hono';
import type { TimesheetMonth, TimesheetWorkType } from '@/features/daily/timesheet/records';
import type { Area } from '@/steel/records';
import { addDays, today } from '../days';
import { kgByDay } from '../dismantling/entries';
import { pagesOf } from '../menus';
import { absencesOf } from '../people/absences';
import type { Person } from '../people/records';
import { isOver } from '../projects/over';
import type { Env } from '../protocol';
import { PLAIN } from '../sample/projects';
import type { State } from '../state';
import { unitsOf } from '../steel/figures';
import { netChanges } from '../steel/marks';
import type { Steel } from '../steel/records';
import { nameIn, speech } from '../words';
import { shareFinder } from '../work/worked';
import { teamOf, workerOf } from './crews';
import { keyOf } from './day';
import { days, wholeDays } from './days';
import type { DayKey } from './records';
import { approverOf } from './responsible';
import { visit } from './rights';

/** `a=puantaj`: a month of the user's own company, extra work included. */
export function timesheet(c: Context<Env>): TimesheetMonth {
  const visitor = visit(c);
  const { state, user, pid, areas, writes, approves, sites } = visitor;
  const { ym = '', area: wanted } = c.req.query();
  const { area, site } = keyOf(visitor, { area: wanted });
  const pages = pagesOf(user, pid);
  const { lang } = user;
  const steel = state.steel(pid);
  const all = areas.length ? days(state, pid).filter(day => day.area === area && day.site === site) : [];
  const own = all.filter(({ work_date }) => work_date.startsWith(ym));
  const team = areas.length ? teamOf(state, pid, area, site, own) : [];
  // The database gives decimals as text.
  const figure = (hours: number) => (pid === PLAIN ? hours.toFixed(2) : hours);

  const hours: TimesheetMonth['hours'] = {};
  const alloc: TimesheetMonth['alloc'] = {};
  for (const { work_date, worker_hours, entries } of own) {
    for (const [worker, present] of Object.entries(worker_hours)) {
      hours[worker] ??= {};
      hours[worker][work_date] = figure(Number(hours[worker][work_date] ?? 0) + present);
    }
    for (const { worker_id, type_key, hours: spent } of entries) {
      alloc[worker_id] ??= {};
      alloc[worker_id][work_date] ??= {};
      const types = alloc[worker_id][work_date];
      const type = type_key || '_other';
      types[type] = figure(Number(types[type] ?? 0) + spent);
    }
  }
  return {
    hours,
    alloc,
    absent: absentDays(state, team, ym),
    ...otherProjects(state, pid, team, ym),
    days: Object.fromEntries(wholeDays(own).map(({ work_date, status }) => [work_date, { status }])),
    work: quantitiesIn(steel, area, ym),
    dem_kg: area === 'site' ? kgByDay(state, pid) : {},
    team: team.map(workerOf(pid, lang)).map(({ trade_name, ...worker }) => ({ ...worker, trade: trade_name })),
    today: today(),
    area,
    areas,
    site,
    screen: {
      read: areas.length > 0,
      write: writes(area, site),
      work: pages.includes('yapilan_is'),
      hours: pages.includes('hourssum'),
      detail: pages.includes('daily'),
      team: pages.includes('team') && !isOver(state, pid),
    },
    can_write: writes(area, site),
    can_approve: approves,
    approver: approverOf(state, pid, area, lang),
    types: workTypes(steel, area, lang),
    std_hours: 8,
    first_day: all[0]?.work_date,
    own_only: area === 'shop' && sites.length > 1,
    kg_steps: { set: steel.kg_weighted },
  };
}

/** The product types, and what is no output. */
export function workTypes(steel: Steel, area: Area, lang?: string): TimesheetWorkType[] {
  const { say } = speech(lang);
  const used = new Set(unitsOf(steel).map(({ type }) => type));
  return [
    ...steel.types.map(type => ({
      key: type.type_key,
      name: nameIn(type, lang),
      color: type.color,
      unit: type.unit,
      has: used.has(type),
    })),
    { key: '_rework', name: say('Düzeltme işi', 'Nacharbeit', 'Rework'), color: '#c62828', rework: true },
    {
      key: '_demontaj',
      name: say('Söküm', 'Demontage', 'Dismantling'),
      color: '#6d4c41',
      dem: true,
      has: area === 'site',
    },
  ];
}

function absentDays(state: State, team: Person[], ym: string): TimesheetMonth['absent'] {
  const absent: TimesheetMonth['absent'] = {};
  for (const { worker_id, person_id } of team) {
    for (const { kind, from, to } of absencesOf(state, person_id, `${ym}-01`, `${ym}-31`)) {
      absent[worker_id] ??= {};
      for (let day = from; day <= to; day = addDays(day, 1)) if (day.startsWith(ym)) absent[worker_id][day] = kind;
    }
  }
  return absent;
}

/** Where else these people have worked, by person. */
function otherProjects(state: State, pid: number, team: Person[], ym: string) {
  const xhours: TimesheetMonth['xhours'] = {};
  const xproj: TimesheetMonth['xproj'] = {};
  for (const { id, number, name } of state.projects.filter(project => project.id !== pid)) {
    const label = [number, name].filter(Boolean).join(' ');
    for (const { work_date, worker_hours } of days(state, id).filter(day => day.work_date.startsWith(ym))) {
      for (const { worker_id, person_id } of team) {
        const hours = worker_hours[worker_id];
        if (!hours) continue;
        xhours[person_id] ??= {};
        xhours[person_id][work_date] = [...(xhours[person_id][work_date] ?? []), [label, hours]];
        xproj[person_id] = [...new Set([...(xproj[person_id] ?? []), label])];
      }
    }
  }
  return { xhours, xproj };
}

/** The kinds of work that a day has brought something of. */
export function workedOn(state: State, pid: number, { work_date, area }: Pick<DayKey, 'work_date' | 'area'>): string[] {
  const work = quantitiesIn(state.steel(pid), area, work_date)[work_date] ?? {};
  const types = Object.keys(work).filter(type => Number(work[type]?.q) > 0);
  return area === 'site' && kgByDay(state, pid)[work_date] ? [...types, '_demontaj'] : types;
}

/** What each day brought, by product type: the recorded progress in the unit of the type. */
function quantitiesIn(steel: Steel, area: Area, ym: string): TimesheetMonth['work'] {
  const shareOf = shareFinder(steel, unitsOf(steel));
  const work: Record<string, Record<string, { q: number }>> = {};
  for (const change of netChanges(steel, ym)) {
    const part = shareOf(change);
    if (!part?.unit.type || part.column.area !== area) continue;
    const date = change.work_date ?? '';
    const { type_key } = part.unit.type;
    work[date] ??= {};
    work[date][type_key] = { q: (work[date][type_key]?.q ?? 0) + part.unit.qty * part.share };
  }
  return work;
}
