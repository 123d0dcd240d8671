import type { HseAction } from '@/features/safety/records';
import { stamp, today } from '../days';
import { tell } from '../notifications/deeds';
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
  tellOf(state, incident);
  tellOwners(state, by, incident);
  return incident;
}

const linkTo = ({ id, project_id: pid }: Pick<Incident, 'id' | 'project_id'>) =>
  `/hse.php?${pid ? `pid=${pid}&` : ''}id=${id}`;

/** Whoever is to do something about it hears of that, once. */
export function tellOwners(state: State, by: string, incident: Incident, before: readonly HseAction[] = []) {
  for (const { id, done, owner_user_id, text } of incident.actions) {
    if (done || before.some(known => known.id === id && known.owner_user_id === owner_user_id)) continue;
    const owner = state.users.find(user => user.id === owner_user_id);
    // Of a project that he isn't in he finds it on the company's page.
    const pid = owner?.projects.includes(incident.project_id) ? incident.project_id : 0;
    tell(state, {
      by,
      people: [owner_user_id],
      type: 'hse',
      title: ['Size verilen önlem', 'Maßnahme für Sie', 'An action for you'],
      body: `${incident.code} · ${text}`,
      pid,
      route: linkTo({ id: incident.id, project_id: pid }),
    });
  }
}

function tellOf(state: State, incident: Incident) {
  const { project_id: pid, kind, code, description, created_by } = incident;
  tell(state, {
    by: created_by,
    posts: pid ? ['is', 'pm'] : ['is'],
    type: 'hse',
    title: texts[`hse.kind.${kind}`] ?? kind,
    body: `${code} · ${description}`,
    pid,
    route: linkTo(incident),
  });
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
