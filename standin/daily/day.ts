import type { Context } from 'hono';
import type { DayRecord, MonthStatuses } from '@/features/daily/day/records';
import { gapsOf } from '../people/certGaps';
import type { Person } from '../people/records';
import { filesOf } from '../projects/office';
import type { Env } from '../protocol';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import { addDays, mondayOf, today } from '../steel/days';
import { type Area, areaOf, labelsOf, sum } from '../steel/figures';
import type { Steel } from '../steel/records';
import { speech } from '../words';
import { absentIn, teamOf, workerOf } from './crews';
import { days, findDay, hoursOf } from './days';
import { coverIn } from './manual';
import type { Day, DayKey } from './records';
import { reader, type Visit } from './rights';

/** Orders for extra work, and hindrances that were reported. */
const EXTRA: Record<number, Pick<DayRecord, 'subs' | 'hinds'>> = {
  [HALL]: {
    subs: [
      { code: 'NT-02', name: 'Abbau des alten Vordachs' },
      { code: 'NT-03', name: 'Zusätzliche Konsolen, Achse 9–12' },
    ],
    hinds: [{ id: '4', label: 'BA-04 · Kranstellfläche nicht frei' }],
  },
};

/** The record that a request names, with what it leaves open filled in. */
export function keyOf({ areas, sites, own }: Visit, asked: Partial<Record<keyof DayKey, string>>): DayKey {
  const area = areas.find(each => each === asked.area) ?? areas[0] ?? 'shop';
  const site = area === 'site' ? '' : (sites.find(each => each === asked.site) ?? own);
  return { work_date: asked.work_date || today(), area, site, sub: asked.sub ?? '' };
}

/** `a=day` */
export function dayRecord(c: Context<Env>): DayRecord {
  const visitor = reader(c);
  const { state, user, pid, areas, sites, approves, writes } = visitor;
  const { lang } = user;
  const { date, area: wanted, site: company, sub } = c.req.query();
  const key = keyOf(visitor, { work_date: date, area: wanted, site: company, sub });
  const { work_date, area, site } = key;
  const all = days(state, pid);
  const day = findDay(state, pid, key);
  const steel = state.steel(pid);
  const team = teamOf(state, pid, area, site, day && [day]);
  const others = area === 'site' ? [] : sites.filter(each => each !== site);
  const team_other = others.flatMap(each => teamOf(state, pid, area, each)).filter(person => !team.includes(person));
  const everyone = [...team, ...team_other];
  const before = all.filter(each => each.work_date < work_date && each.area === area && each.site === site);
  const previous = before.findLast(each => !each.sub && hoursOf(each));
  const chief = chiefOf(state, pid, key);
  const { subs = [], hinds = [] } = EXTRA[pid] ?? {};
  const ofDay = all.filter(each => each.work_date === work_date);

  return {
    area,
    areas,
    date: work_date,
    today: today(),
    site,
    sites: area === 'site' ? [] : sites,
    my_site: area === 'site' ? '' : (user.company ?? ''),
    subs,
    day: day && headOf(day),
    can_write: writes(area, site),
    can_approve: approves,
    on_behalf: chief === user.name ? '' : chief,
    approver: approverOf(state, pid, area, lang),
    team: team.map(workerOf(pid, lang)),
    team_other: team_other.map(workerOf(pid, lang)),
    entries: day?.entries ?? [],
    progressed: progressedOn(steel, work_date, area),
    recent: recentOf(before),
    types: steel.types,
    hinds,
    stages: steel.stages.map(({ code, name }) => ({ code: String(code), name })),
    day_total: Object.fromEntries(
      areas.map(each => [each, sum(ofDay, other => other.area === each && hoursOf(other))]),
    ),
    erp_cover: coverIn(state, pid, area, lang, work_date),
    worker_hours: day?.worker_hours ?? {},
    std_hours: 8,
    absent: absentIn(state, everyone, work_date),
    cert_warn: certWarnings(state, pid, everyone, lang),
    busy: busyOn(state, pid, key, everyone),
    prev_crew: previous && { date: previous.work_date, hours: previous.worker_hours },
  };
}

function headOf({ entries, worker_hours: _, ...head }: Day): DayRecord['day'] {
  return { ...head, split_needed: Number(head.status === 'saved' && !entries.length) };
}

/** Who answers for a record. The chief of a workshop answers for the people of his own company. */
export function chiefOf(state: State, pid: number, { area, site }: DayKey): string {
  const { site_chief_name, shop_chief_name } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  if (area === 'site') return site_chief_name ?? '';
  const chief = state.users.find(({ name }) => name === shop_chief_name);
  return chief && (!site || chief.company === site) ? chief.name : '';
}

export function approverOf(state: State, pid: number, area: Area, lang?: string) {
  const name = filesOf(state).find(({ entry }) => entry.id === pid)?.pm_name;
  if (!name) return null;
  const { say } = speech(lang);
  const text =
    area === 'shop'
      ? say(`Atölye saatlerini ${name} onaylar.`, `Werkstattstunden gibt ${name} frei.`, `${name} approves shop hours.`)
      : say(
          `Şantiye saatlerini ${name} onaylar.`,
          `Baustellenstunden gibt ${name} frei.`,
          `${name} approves site hours.`,
        );
  return { text };
}

function progressedOn(steel: Steel, date: string, area: Area): DayRecord['progressed'] {
  const labels = labelsOf(steel);
  const phases = new Map(steel.steps.map(({ step_key, phase }) => [step_key, phase]));
  const types = new Map([...steel.groups, ...steel.positions].map(({ id, type_key }) => [id, type_key]));
  const parts = new Map<string, DayRecord['progressed'][number]>();
  for (const { work_date, step_key, group_id, position_id } of steel.changes) {
    const phase = phases.get(step_key);
    if (work_date !== date || phase === 'satinalma' || areaOf(phase) !== area) continue;
    const id = group_id ?? position_id ?? '';
    const kind = group_id ? 'group' : 'pos';
    const part = parts.get(id) ?? { kind, id, label: labels.get(id) ?? '', type_key: types.get(id), steps: [] };
    if (!part.steps.includes(step_key)) part.steps.push(step_key);
    parts.set(id, part);
  }
  return [...parts.values()];
}

const MOST_RECENT = 12;

function recentOf(before: Day[]): DayRecord['recent'] {
  const dates = new Map<string, string>();
  for (const { work_date, entries } of before.toReversed()) {
    for (const { item_kind, item_id } of entries) {
      const key = `${item_kind}:${item_id}`;
      if (/^(pos|group):/.test(key) && !dates.has(key)) dates.set(key, work_date);
    }
    if (dates.size >= MOST_RECENT) break;
  }
  return [...dates].slice(0, MOST_RECENT).map(([key, date]) => ({ key, date }));
}

function certWarnings(state: State, pid: number, team: Person[], lang?: string): DayRecord['cert_warn'] {
  const gaps = gapsOf(state, pid, lang);
  return Object.fromEntries(
    team.flatMap(({ worker_id, person_id }) => {
      const own = gaps.filter(gap => gap.person_id === person_id);
      const items = own.map(({ kind, cert_name, valid_until }) => ({
        name: cert_name ?? '',
        missing: kind === 'missing',
        until: valid_until,
      }));
      return own.length
        ? [[worker_id, { level: own.some(({ kind }) => kind !== 'soon') ? 'bad' : 'soon', items }]]
        : [];
    }),
  );
}

/** The other records of a day in which someone stands, those of other projects too. */
function busyOn(state: State, pid: number, key: DayKey, team: Person[]): DayRecord['busy'] {
  const here = findDay(state, pid, key);
  const others = state.projects.flatMap(({ id, number, name }) =>
    days(state, id)
      .filter(day => day.work_date === key.work_date && day !== here)
      .map(day => ({ ...day, pid: id, label: [number, name].filter(Boolean).join(' · ') })),
  );
  return Object.fromEntries(
    team.flatMap(({ worker_id }) => {
      const own = others.flatMap(({ pid, area, site, sub, label, worker_hours }) => {
        const h = worker_hours[worker_id];
        return h ? [{ pid, area, site, sub, label, h }] : [];
      });
      return own.length ? [[worker_id, own]] : [];
    }),
  );
}

/** `a=month`: the days up to today that matter for the calendar. */
export function monthStatuses(c: Context<Env>): MonthStatuses {
  const visitor = reader(c);
  const { state, pid } = visitor;
  const { ym = '', area: wanted, site: company } = c.req.query();
  const { area, site } = keyOf(visitor, { area: wanted, site: company });
  const own = days(state, pid).filter(day => day.area === area && day.site === site && !day.sub);
  const statuses: MonthStatuses['days'] = {};
  for (let date = `${ym}-01`; date.startsWith(ym) && date <= today(); date = addDays(date, 1)) {
    const day = own.find(({ work_date }) => work_date === date);
    const isWorkday = date < addDays(mondayOf(date), 5);
    if (day) statuses[date] = day.status === 'approved' ? 'ok' : 'wait';
    else if (isWorkday && date < today() && date > (own[0]?.work_date ?? '9')) statuses[date] = 'miss';
  }
  return { area, site, days: statuses };
}
