import type { HseKind, HseStats, ProjectFigures } from '@/features/safety/records';
import { days, hoursOf } from '../daily/days';
import { daysBetween, today } from '../days';
import { memberIn, people } from '../people/people';
import { tradeIn } from '../people/records';
import { filesOf } from '../projects/office';
import { isOver } from '../projects/over';
import { spanOf } from '../projects/progress';
import type { State } from '../state';
import { sum } from '../sum';
import { incidents, isLate, isLti } from './incidents';
import type { Incident, Training } from './records';
import { trained, trainings } from './trainings';

// statsOf(state, { incidents, trainings, pids, year }, lang)    the figures of some projects in a year
// lastInjury(incidents)                                         the day on which somebody last lost working time

export const lastInjury = (all: readonly Incident[]) =>
  all
    .filter(isLti)
    .map(({ date }) => date)
    .sort()
    .at(-1);

type Asked = {
  /** Of all years. */
  incidents: Incident[];
  trainings: Training[];
  /** The projects that are counted one by one. */
  pids: number[];
  /** Without a project of its own, the page is about the company. */
  isCompany: boolean;
  year: number;
};

const inYear = (year: number) => (day: string) => day.startsWith(String(year));

export function statsOf(state: State, asked: Asked, lang?: string): HseStats {
  const { pids, year, isCompany } = asked;
  const isNow = inYear(year);
  const ofYear = asked.incidents.filter(({ date }) => isNow(date));
  const held = asked.trainings.filter(({ status, held_on }) => status === 'held' && isNow(held_on));
  const ofMonth = asked.trainings.filter(
    ({ status, held_on }) => status === 'held' && held_on.slice(0, 7) === today().slice(0, 7),
  );
  // Whatever is open stays so when its year ends.
  const open = openActions(asked.incidents);
  const hours = sum(pids, pid =>
    sum(
      days(state, pid).filter(({ work_date }) => isNow(work_date)),
      hoursOf,
    ),
  );
  const injuries = ofYear.filter(isLti);
  const missing = pids.flatMap(pid => untrainedOf(state, pid, lang));
  const projects = pids.map(pid => figuresOf(state, pid, year));
  const last = lastInjury(asked.incidents);
  const company = { last_lti: last, days: last ? daysBetween(last, today()) : null, lti: injuries.length };
  return {
    headline: { days: isCompany ? company.days : (projects[0]?.days ?? null) },
    open_incidents: asked.incidents.filter(({ status }) => status === 'open').length,
    open_actions: open.length,
    late_actions: open.filter(isLate).length,
    incidents_year: ofYear.length,
    by_kind: Object.fromEntries(
      [...new Set(ofYear.map(({ kind }) => kind))].map(kind => [kind, countOf(ofYear, kind)]),
    ),
    lti_year: injuries.length,
    lost_days_year: sum(injuries, ({ lost_days }) => Number(lost_days)),
    hours_year: hours,
    ltif: hours ? (injuries.length * 1_000_000) / hours : null,
    trainings_month: {
      count: ofMonth.length,
      people: peopleIn(ofMonth),
      person_hours: sum(ofMonth, each => (each.people.length * Number(each.duration_min ?? 0)) / 60),
    },
    trainings_year: held.length,
    trained_people_year: peopleIn(held),
    missing,
    missing_count: new Set(missing.flatMap(each => each.people.map(({ person_id }) => person_id))).size,
    company,
    projects,
  };
}

const openActions = (all: Incident[]) => all.flatMap(({ actions }) => actions).filter(({ done }) => !done);

const countOf = (all: Incident[], kind: HseKind) => all.filter(each => each.kind === kind).length;

const peopleIn = (all: Training[]) => new Set(all.flatMap(({ people }) => people.map(({ name }) => name))).size;

const nameOf = (state: State, pid: number) => state.projects.find(({ id }) => id === pid)?.name ?? '';

function figuresOf(state: State, pid: number, year: number): ProjectFigures {
  const isNow = inYear(year);
  const own = incidents(state).filter(({ project_id }) => project_id === pid);
  const ofYear = own.filter(({ date }) => isNow(date));
  const actions = openActions(own);
  const last = lastInjury(own);
  const { start } = spanOf(state.steel(pid));
  const since = last ?? (start && start <= today() ? start : undefined);
  return {
    project_id: pid,
    project: nameOf(state, pid),
    client: filesOf(state).find(({ entry }) => entry.id === pid)?.client,
    last_lti: last,
    since: last || !since ? '' : 'start',
    days: since ? daysBetween(since.slice(0, 10), today()) : null,
    lti: ofYear.filter(isLti).length,
    incidents: ofYear.length,
    open_actions: actions.length,
    late_actions: actions.filter(isLate).length,
    trainings: trainings(state).filter(
      ({ project_id, status, held_on }) => project_id === pid && status === 'held' && isNow(held_on),
    ).length,
    team: people(state).filter(person => memberIn(person, pid)).length,
    untrained: sum(untrainedOf(state, pid), each => each.people.length),
  };
}

/** Who is in a running project's team without having been introduced to safety at work. */
function untrainedOf(state: State, pid: number, lang?: string): HseStats['missing'] {
  if (isOver(state, pid)) return [];
  const known = trained(state);
  const lacking = people(state)
    .filter(person => memberIn(person, pid) && !known.has(person.person_id))
    .map(({ person_id, name, trade }) => ({ person_id, name, trade: tradeIn(lang, trade) }));
  return lacking.length ? [{ project_id: pid, project: nameOf(state, pid), people: lacking }] : [];
}
