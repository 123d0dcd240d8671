import { addDays, stamp, today, workday } from '../../days';
import { meetings } from '../../meetings/meetings';
import type { Meeting } from '../../meetings/records';
import { notify } from '../../notifications/notifications';
import { HALL } from '../../sample/projects';
import type { Account, State } from '../../state';
import { nextId, store } from '../../store';
import { date } from '../../words';
import type { RuleKey } from './rules';

// measures(state)                     what was done about warnings, the latest last
// lastMeasure(state, pid, rule)       the latest about one, and meetingOf(state, measure) its meeting, if it has one
// pageOf(state, measure)              the link that leads there
// remindKey(measure)                  for a table's button of the kind `remind`
// followers(state, pid)               who wants to hear of a project

export type Measure = {
  id: number;
  pid: number;
  k: RuleKey;
  /** Whom it is for, by the ids of their accounts. */
  to: number[];
  /** The addresses that its mail went to. */
  mailed: string[];
  subject: string;
  body: string;
  meeting?: Meeting['id'];
  by: string;
  at: string;
};

export const measures = store((): Measure[] => [
  {
    id: 1,
    pid: HALL,
    k: 'tasks',
    to: [2, 3, 7],
    mailed: ['markus.brandstaetter@tavik.example'],
    subject: 'Projekt 2417: überfällige Aufgaben',
    body: 'Bitte bis Freitag abarbeiten oder neu terminieren.',
    by: 'Dr.-Ing. Friederike von Hohenstein-Waldenburg',
    at: `${workday(addDays(today(), -6), 0)} 09:40`,
  },
]);

export const lastMeasure = (state: State, pid: number, rule: RuleKey) =>
  measures(state).findLast(each => each.pid === pid && each.k === rule);

/** Undefined once it was deleted. */
export const meetingOf = (state: State, measure?: Measure) =>
  measure && meetings(state, measure.pid).find(({ id }) => id === measure.meeting);

export const remindKey = ({ id }: Measure) => `measure:${id}`;

/** Where those who are asked find more about it. */
export function pageOf(state: State, measure: Measure) {
  const { pid } = measure;
  const meeting = meetingOf(state, measure);
  return meeting ? `/meetings.php?pid=${pid}#/toplantilar/${meeting.id}` : `/project_overview.php?pid=${pid}`;
}

export function addMeasure(state: State, by: Account, form: Omit<Measure, 'id' | 'by' | 'at'>) {
  const all = measures(state);
  const measure = { ...form, id: nextId(all), by: by.name, at: stamp() };
  all.push(measure);
  const meeting = meetingOf(state, measure);
  const { pid, subject } = measure;
  const when = (lang: string) => (meeting ? `${meeting.no} · ${date(lang, meeting.date)} ${meeting.time}` : '');
  const told = [...state.users.filter(({ id }) => measure.to.includes(id)), ...followers(state, pid)];
  notify(
    state,
    told.filter(user => user !== by),
    {
      type: 'other',
      title: subject,
      body: [when('tr'), when('de'), when('en')],
      pid,
      route: pageOf(state, measure),
    },
  );
  return measure;
}

/** The projects that an account follows, by its id. */
export const followed = store((_, __: number) => new Set<number>());

const followers = (state: State, pid: number) => state.users.filter(({ id }) => followed(state, id).has(pid));
