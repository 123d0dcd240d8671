import type { Context } from 'hono';
import type { HseListReply } from '@/features/safety/records';
import { stamp, today } from '../days';
import { certTypesIn } from '../people/certTypes';
import { memberIn, people } from '../people/people';
import { tradeIn } from '../people/records';
import { type Env, projectId } from '../protocol';
import { COMPANIES } from '../users/companies';
import { seesRow } from '../users/rights';
import { joined } from '../words';
import { incidents } from './incidents';
import type { Incident, Training } from './records';
import { rightsIn } from './rights';
import { shownIncident, shownTraining } from './shown';
import { statsOf } from './stats';
import { trainings } from './trainings';

/** All that the page shows, of the project and the year that the request names. */
export function listOf(c: Context<Env>): HseListReply {
  const { state, user } = c.var;
  const { lang } = user;
  const rights = rightsIn(c.var);
  const pid = projectId(c);
  const scope = pid || Number(c.req.query('scope') ?? 0);
  const isAsked = (each: Incident | Training) => rights.sees(each) && (!scope || each.project_id === scope);
  const happened = incidents(state).filter(isAsked);
  const taught = trainings(state).filter(isAsked);

  const thisYear = Number(today().slice(0, 4));
  const all = [...happened.map(each => each.date), ...taught.map(({ held_on }) => held_on)];
  const years = [...new Set([thisYear, ...all.map(day => Number(day.slice(0, 4)))])].sort().reverse();
  // In the first days of January there is nothing yet.
  const hasAny = all.some(day => day.startsWith(String(thisYear)) && day <= today());
  const year = Number(c.req.query('year')) || (hasAny ? thisYear : (years.find(each => each < thisYear) ?? thisYear));
  const isNow = (day: string) => day.startsWith(String(year));
  const latest = <T>(records: T[], dayOf: (record: T) => string) =>
    records.filter(each => isNow(dayOf(each))).sort((a, b) => (dayOf(a) < dayOf(b) ? 1 : -1));

  const projects = state.projects.filter(({ id }) => rights.pids.includes(id));
  return {
    incidents: latest(happened, each => `${each.date} ${each.time}`).map(incident =>
      shownIncident(c.var, incident, rights),
    ),
    trainings: latest(taught, ({ held_on }) => held_on).map(training => shownTraining(c.var, training, rights)),
    stats: statsOf(
      state,
      {
        incidents: happened,
        trainings: taught,
        pids: projects.map(({ id }) => id).filter(id => !scope || id === scope),
        isCompany: !scope,
        year,
      },
      lang,
    ),
    year,
    years,
    projects: projects.map(({ id, number, name, phase }) => ({
      id,
      label: joined(number, name),
      phase,
      can_write: rights.writes(id),
    })),
    my_company: user.company,
    sees_general: rights.seesCompany,
    can_write: pid ? rights.writes(pid) : rights.canWrite,
    can_report: true,
    can_month: rights.isReader,
    can_write_general: rights.writes(0),
    can_unsafe: rights.canWrite,
    today: today(),
    now: stamp().slice(11),
    me: user.name,
    me_id: user.id,
    users: state.users
      .filter(each => !each.status && seesRow(each, 'hse') && each.projects.some(id => rights.pids.includes(id)))
      .map(({ id, name }) => ({ id, name })),
    pool: people(state)
      .filter(({ left_at }) => !left_at)
      .map(({ person_id, name, trade, employer, employer_name }) => ({
        id: person_id,
        name,
        trade: tradeIn(lang, trade),
        company: employer_name ?? COMPANIES[employer],
      })),
    teams: Object.fromEntries(
      rights.pids.map(id => [
        id,
        people(state)
          .filter(person => memberIn(person, id))
          .map(({ person_id }) => person_id),
      ]),
    ),
    cert_types: certTypesIn(state, lang).map(({ code, name, validity_months }) => ({
      code,
      name,
      months: Number(validity_months) || null,
    })),
  };
}
