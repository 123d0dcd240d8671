import type { HseIncident, HseTraining } from '@/features/safety/records';
import { personWith } from '../people/people';
import { tradeIn } from '../people/records';
import type { Account, State } from '../state';
import { textIn } from '../texts/serverTexts';
import { isNamed } from '../users/names';
import { date } from '../words';
import { isLate, isLti } from './incidents';
import type { Incident, Training } from './records';
import { rightsIn } from './rights';

type Viewer = { state: State; user: Account };

const projectOf = (state: State, pid: number) => state.projects.find(({ id }) => id === pid)?.name ?? '';

/** Says when something was entered on another day than the one it is for. */
const lateNote = (lang: string | undefined, day: string, entered = '') =>
  entered.slice(0, 10) > day ? textIn(lang, 'hse.late').replace('{d}', date(lang, entered)) : '';

/** An incident as its reader sees it. */
export function shownIncident(
  { state, user }: Viewer,
  incident: Incident,
  rights = rightsIn({ state, user }),
): HseIncident {
  const { client_key, ...known } = incident;
  const { project_id, date: day, created_at, created_by, actions } = known;
  const open = actions.filter(({ done }) => !done);
  const can_write = rights.writes(project_id);
  const lti = isLti(known);
  return {
    ...known,
    // What has happened to whom isn't everybody's business, but for whoever has reported it.
    ...(!rights.isReader &&
      !isNamed(user, created_by) && { person_id: 0, person_name: '', person_company: '', injury: '', witnesses: '' }),
    project: projectOf(state, project_id),
    lti,
    bg_required: lti && Number(known.lost_days) > 3,
    late_note: lateNote(user.lang, day, created_at ?? ''),
    open_actions: open.length,
    late_actions: open.filter(isLate).length,
    my_actions: open.filter(({ owner_user_id }) => owner_user_id === user.id).length,
    can_write,
    can_photo: can_write || isNamed(user, created_by),
    can_delete: rights.isKeeper,
  };
}

export function shownTraining(
  { state, user }: Viewer,
  training: Training,
  rights = rightsIn({ state, user }),
): HseTraining {
  const { file, people: attendees, ...known } = training;
  return {
    ...known,
    project: projectOf(state, known.project_id),
    people: attendees.map(attendee => {
      const person = attendee.person_id && personWith(state, attendee.person_id);
      return { ...attendee, trade: person ? tradeIn(user.lang, person.trade) : '' };
    }),
    signed: file !== undefined,
    can_write: rights.writes(known.project_id),
    can_delete: rights.isKeeper,
  };
}
