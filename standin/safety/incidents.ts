import type { HseAction } from '@/features/safety/records';
import { stamp, today } from '../days';
import { type Deed, tell } from '../notifications/deeds';
import { takeBack } from '../notifications/notifications';
import type { State } from '../state';
import { nextId, store } from '../store';
import { hse as texts } from '../texts/hse';
import type { Incident } from './records';
import { sampleIncidents } from './sampleIncidents';

// incidents(state)                         all that has happened, in all projects, in the order in which it was entered
// addIncident(state, by, { kind, … })      writes one down and numbers it
// openHazards(state, pid)                  what is dangerous there and not put right yet
// isLti(incident)                          somebody couldn't work because of it
// isLate(action)                           it should be done by now

export const incidents = store(sampleIncidents);

type New = Partial<Incident> & Pick<Incident, 'kind' | 'description'>;

export function addIncident(state: State, by: string, fields: New): Incident {
  const all = incidents(state);
  const now = stamp();
  const date = fields.date ?? today();
  const incident: Incident = {
    project_id: 0,
    date,
    time: now.slice(11),
    area: 'site',
    status: 'open',
    created_by: by,
    created_at: now,
    actions: [],
    photos: [],
    ...fields,
    id: nextId(all),
    code: nextCode(all, 'K', date),
  };
  all.push(incident);
  const title = texts[`hse.kind.${incident.kind}`] ?? incident.kind;
  tellKeepers(state, by, incident, {
    title,
    posts: incident.project_id ? ['is', 'pm'] : ['is'],
    of: noticeOf(incident),
  });
  tellOwners(state, by, incident);
  return incident;
}

const noticeOf = ({ id }: Incident) => `incident ${id}`;
const endOf = ({ id }: Incident) => `incident end ${id}`;

/** It is closed, or there is something to do again. */
export const askNoClosing = (state: State, incident: Incident) => takeBack(state, endOf(incident));

export function dropIncident(state: State, incident: Incident) {
  const all = incidents(state);
  all.splice(all.indexOf(incident), 1);
  takeBack(state, noticeOf(incident), endOf(incident), ...incident.actions.map(dutyOf));
}

const linkTo = ({ id, project_id: pid }: Pick<Incident, 'id' | 'project_id'>) =>
  `/hse.php?${pid ? `pid=${pid}&` : ''}id=${id}`;

const left = (actions: readonly HseAction[]) => actions.filter(({ done }) => !done);

const dutyOf = ({ id, owner_user_id }: HseAction) => `safety action ${id} ${owner_user_id}`;

/** Whoever is to do something about it hears of that, once, and finds it no more when it is done or somebody else's. */
export function tellOwners(state: State, by: string, incident: Incident, before: readonly HseAction[] = []) {
  const known = left(before).map(dutyOf);
  const due = left(incident.actions);
  takeBack(state, ...known.filter(duty => !due.map(dutyOf).includes(duty)));
  for (const action of due.filter(each => !known.includes(dutyOf(each)))) {
    const owner = state.users.find(({ id }) => id === action.owner_user_id);
    // Of a project that he isn't in he finds it on the company's page.
    const pid = owner?.projects.includes(incident.project_id) ? incident.project_id : 0;
    tell(state, {
      by,
      people: [action.owner_user_id],
      type: 'hse',
      title: ['Size verilen önlem', 'Maßnahme für Sie', 'An action for you'],
      body: `${incident.code} · ${action.text}`,
      pid,
      route: linkTo({ id: incident.id, project_id: pid }),
      of: dutyOf(action),
    });
  }
  if (due.length) askNoClosing(state, incident);
  else if (known.length && incident.status === 'open') {
    tellKeepers(state, by, incident, {
      title: [
        'Önlemler tamamlandı, olay kapatılabilir',
        'Maßnahmen erledigt, bitte abschließen',
        'Actions done, please close',
      ],
      posts: ['is'],
      of: endOf(incident),
    });
  }
}

function tellKeepers(state: State, by: string, incident: Incident, news: Pick<Deed, 'title' | 'posts' | 'of'>) {
  const { project_id: pid, code, description } = incident;
  tell(state, { by, type: 'hse', body: `${code} · ${description}`, pid, route: linkTo(incident), ...news });
}

export const openHazards = (state: State, pid: number) =>
  incidents(state).filter(
    ({ project_id, kind, status }) => project_id === pid && kind === 'hazard' && status === 'open',
  );

/** "K-30-014": the fourteenth of that year. */
export function nextCode(all: readonly { code: string }[], letter: string, date: string) {
  const start = `${letter}-${date.slice(2, 4)}-`;
  const last = Math.max(0, ...all.map(({ code }) => (code.startsWith(start) ? Number(code.slice(start.length)) : 0)));
  return `${start}${String(last + 1).padStart(3, '0')}`;
}

export const nextActionId = (state: State) =>
  Math.max(0, ...incidents(state).flatMap(({ actions }) => actions.map(({ id }) => id))) + 1;

export const isLti = ({ kind, lost_days }: Pick<Incident, 'kind' | 'lost_days'>) =>
  kind === 'accident' && Number(lost_days) > 0;

export const isLate = ({ done, due_on }: HseAction) => !done && !!due_on && due_on < today();
