import type { Context } from 'hono';
import type { DayRecord, MonthStatuses } from '@/features/daily/day/records';
import { extraWork } from '../claims/changeOrders';
import { labelOf, openNotices } from '../claims/notices';
import { addDays, mondayOf, today } from '../days';
import type { Env } from '../protocol';
import { sum } from '../sum';
import { isNamed } from '../users/names';
import { absentIn, teamOf, workerOf } from './crews';
import { busyOn, certWarnings, progressedOn, recentOf } from './dayFacts';
import { days, findDay, hoursOf, wholeDays } from './days';
import { coverIn } from './manual';
import type { Day, DayKey } from './records';
import { approverOf, chiefOf } from './responsible';
import { reader, type Visit } from './rights';

/** The record that a request names, with what it leaves open filled in. */
export function keyOf({ areas, siteIn }: Visit, asked: Partial<Record<keyof DayKey, string>>): DayKey {
  const area = areas.find(each => each === asked.area) ?? areas[0] ?? 'shop';
  return { work_date: asked.work_date || today(), area, site: siteIn(area, asked.site), sub: asked.sub ?? '' };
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
  const ofDay = all.filter(each => each.work_date === work_date);

  return {
    area,
    areas,
    date: work_date,
    today: today(),
    site,
    sites: area === 'site' ? [] : sites,
    my_site: area === 'site' ? '' : (user.company ?? ''),
    subs: extraWork(state, pid),
    day: day && headOf(day),
    can_write: writes(area, site),
    can_approve: approves,
    on_behalf: isNamed(user, chief) ? '' : chief,
    approver: approverOf(state, pid, area, lang),
    team: team.map(workerOf(pid, lang)),
    team_other: team_other.map(workerOf(pid, lang)),
    entries: day?.entries ?? [],
    progressed: progressedOn(steel, work_date, area),
    recent: recentOf(before),
    types: steel.types,
    hinds: openNotices(state, pid)
      .filter(notice => !notice.area || notice.area === area)
      .map(notice => ({ id: String(notice.id), label: labelOf(notice) })),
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

function headOf({ entries, worker_hours, ...head }: Day): DayRecord['day'] {
  const isOpen = head.status === 'saved' && Object.keys(worker_hours).length > 0;
  return { ...head, split_needed: Number(isOpen && !entries.length) };
}

/** `a=month`: the days up to today that matter for the calendar. */
export function monthStatuses(c: Context<Env>): MonthStatuses {
  const visitor = reader(c);
  const { state, pid } = visitor;
  const { ym = '', area: wanted, site: company } = c.req.query();
  const { area, site } = keyOf(visitor, { area: wanted, site: company });
  const own = wholeDays(days(state, pid).filter(day => day.area === area && day.site === site));
  const statuses: MonthStatuses['days'] = {};
  for (let date = `${ym}-01`; date.startsWith(ym) && date <= today(); date = addDays(date, 1)) {
    const day = own.find(({ work_date }) => work_date === date);
    const isWorkday = date < addDays(mondayOf(date), 5);
    if (day) statuses[date] = day.status === 'approved' ? 'ok' : 'wait';
    else if (isWorkday && date < today() && date > (own[0]?.work_date ?? '9')) statuses[date] = 'miss';
  }
  return { area, site, days: statuses };
}
