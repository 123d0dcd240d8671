import type { Context } from 'hono';
import type { HseAction, HseListReply } from '@/features/safety/records';
import { stamp, today } from '../days';
import { personWith } from '../people/people';
import { keepPhotos, sendPhoto } from '../photoBrowser/uploads';
import { type Actions, type Env, type Pages, refuse } from '../protocol';
import { nextId } from '../store';
import { fileReply } from '../uploads';
import { isNamed } from '../users/names';
import { listOf } from './desk';
import { addIncident, askNoClosing, dropIncident, incidents, nextActionId, nextCode, tellOwners } from './incidents';
import { paper } from './papers';
import type { Incident, Training } from './records';
import { forbid, incidentOf, rightsIn, trainingOf } from './rights';
import { attendee } from './sampleTrainings';
import { grantCerts, trainings } from './trainings';

const remove = <T>(all: T[], record: T) => all.splice(all.indexOf(record), 1);

const noted = (c: Context<Env>) => ({ updated_by: c.var.user.name, updated_at: stamp() });

/** The person of the pool, or whoever was named. Who isn't in the pool any more keeps his name. */
function concerned(c: Context<Env>, { person_id, person_name, person_company }: Partial<Incident>, known?: Incident) {
  const person = person_id ? personWith(c.var.state, person_id) : undefined;
  if (person) return { person_id, person_name: person.name, person_company: '' };
  return person_id ? { person_id, person_name: known?.person_name } : { person_id: 0, person_name, person_company };
}

type SentAction = Omit<HseAction, 'done'> & { done: boolean };

/** The list as it was sent: those that are missing are gone, and who has ticked the others stays. */
function actionsOf(c: Context<Env>, sent: SentAction[], before: HseAction[]): HseAction[] {
  const { state, user } = c.var;
  let next = nextActionId(state);
  return sent.map(({ done, ...action }) => {
    const known = before.find(({ id }) => id === action.id);
    const owner = state.users.find(({ id }) => id === action.owner_user_id);
    const ticked = known?.done ? {} : { done_by: user.name, done_at: today() };
    return {
      ...known,
      ...action,
      id: known?.id ?? next++,
      owner_name: owner?.name ?? action.owner_name,
      done,
      ...(done ? ticked : { done_by: '', done_at: '', late_note: '' }),
    };
  });
}

const actions: Actions = {
  list: listOf,
  async inc_save(c) {
    const { state, user } = c.var;
    const { id, actions: sent, warned, ...body } = await c.req.json();
    if (!rightsIn(c.var).writes(body.project_id)) forbid();
    const known = id ? incidentOf(c, id, true) : undefined;
    const fields = { ...body, ...concerned(c, body, known), warned: warned === '' ? null : warned === '1' };
    if (!known) {
      const made = addIncident(state, user.name, { ...fields, actions: actionsOf(c, sent, []) });
      return { ...listOf(c), id: made.id };
    }
    const before = known.actions;
    Object.assign(known, fields, { actions: actionsOf(c, sent, before) }, noted(c));
    tellOwners(state, user.name, known, before);
    return { ...listOf(c), id };
  },
  /** The short form of whoever sees something. The same report sent twice is one. */
  async report(c) {
    const { state, user } = c.var;
    const { action_text, action_owner, action_due, warned, ...body } = await c.req.json();
    if (body.project_id && !rightsIn(c.var).pids.includes(body.project_id)) forbid();
    const known = incidents(state).find(({ client_key }) => client_key && client_key === body.client_key);
    const action = { id: 0, text: action_text, owner_user_id: action_owner, due_on: action_due, done: false };
    const made =
      known ??
      addIncident(state, user.name, {
        ...body,
        ...concerned(c, body),
        company: user.company,
        warned: warned ? warned === '1' : null,
        source: 'mobile',
        actions: action_text ? actionsOf(c, [action], []) : [],
      });
    return { ...listOf(c), id: made.id };
  },
  async upload(c) {
    const incident = incidentOf(c, c.req.query('id'));
    if (!rightsIn(c.var).writes(incident.project_id) && !isNamed(c.var.user, incident.created_by)) forbid();
    incident.photos.push(...(await keepPhotos(c)));
    return listOf(c);
  },
  async inc_status(c) {
    const { id, status, force, closed_on } = await c.req.json();
    const incident = incidentOf(c, id, true);
    if (status === 'closed' && !force && incident.actions.some(({ done }) => !done)) {
      refuse('Açık önlem var — önce onları tamamlayın.', 409);
    }
    if (status === 'closed' && closed_on && closed_on < incident.date) refuse('Geçersiz durum.', 409);
    const end = status === 'closed' ? { closed_by: c.var.user.name, closed_at: closed_on || today() } : {};
    Object.assign(incident, { status, closed_by: '', closed_at: '', closed_note: '', ...end });
    askNoClosing(c.var.state, incident);
    return listOf(c);
  },
  async act_done(c) {
    const { state, user } = c.var;
    const { id, done, done_on } = await c.req.json();
    const incident = incidents(state).find(each => each.actions.some(action => action.id === id));
    if (!incident) refuse('Bulunamadı.', 404);
    const before = incident.actions;
    incidentOf(c, incident.id, !before.some(action => action.id === id && action.owner_user_id === user.id));
    if (done_on && done_on < incident.date) refuse('Geçersiz durum.', 409);
    const end = done
      ? { done_by: user.name, done_at: done_on || today() }
      : { done_by: '', done_at: '', late_note: '' };
    incident.actions = before.map(action => (action.id === id ? { ...action, done: !!done, ...end } : action));
    tellOwners(state, user.name, incident, before);
    return listOf(c);
  },
  async photo_del(c) {
    const { id, f } = await c.req.json();
    const incident = incidentOf(c, id, true);
    incident.photos = incident.photos.filter(photo => photo !== f);
    return listOf(c);
  },
  async inc_delete(c) {
    const { id } = await c.req.json();
    const incident = incidentOf(c, id);
    if (!rightsIn(c.var).isKeeper) forbid();
    dropIncident(c.var.state, incident);
    return listOf(c);
  },
  photo(c) {
    const { id, f = '' } = c.req.query();
    const { photos } = incidentOf(c, id);
    if (!photos.includes(f)) refuse('Bulunamadı.', 404);
    return sendPhoto(c, f, () => photos);
  },
  async tr_save(c) {
    const { state, user } = c.var;
    const { id, person_ids, guests, cert_ok, ...fields } = await c.req.json();
    if (!rightsIn(c.var).writes(fields.project_id)) forbid();
    const all = trainings(state);
    const known = id ? trainingOf(c, id, true) : undefined;
    const before = known?.people ?? [];
    const people = [
      // Who isn't in the pool any more keeps his name.
      ...person_ids.map((one: number) => before.find(({ person_id }) => person_id === one) ?? attendee(state, one)),
      ...guests,
    ];
    const isNewCert = fields.cert_code && fields.cert_code !== known?.cert_code;
    if (isNewCert && !cert_ok) refuse('Sertifika verilmesini onaylayın.');
    const training: Training = known ?? {
      ...fields,
      id: nextId(all),
      code: nextCode(all, 'U', fields.held_on),
      created_by: user.name,
      created_at: stamp(),
    };
    Object.assign(training, fields, { people });
    if (!known) all.push(training);
    // Who had come without being planned gets his with this.
    const added = people.filter(({ person_id }) => isNewCert || !before.some(each => each.person_id === person_id));
    const certs_written = training.status === 'held' ? grantCerts(state, { ...training, people: added }) : 0;
    return { ...listOf(c), id: training.id, certs_written };
  },
  async tr_done(c): Promise<HseListReply> {
    const { id, held_on, person_ids, guest_names } = await c.req.json();
    const training = trainingOf(c, id, true);
    const people = training.people.filter(({ person_id, name }) =>
      person_id ? person_ids.includes(person_id) : guest_names.includes(name),
    );
    Object.assign(training, { held_on, people, status: 'held' });
    return { ...listOf(c), certs_written: grantCerts(c.var.state, training) };
  },
  async tr_signed(c) {
    const training = trainingOf(c, c.req.query('id'), true);
    const file = (await c.req.formData()).get('file');
    if (!(file instanceof File)) refuse('Dosya alınamadı — tekrar deneyin.');
    training.file = c.var.state.files.push(file as File) - 1;
    return listOf(c);
  },
  async tr_delete(c) {
    const { id } = await c.req.json();
    const training = trainingOf(c, id);
    if (!rightsIn(c.var).isKeeper) forbid();
    remove(trainings(c.var.state), training);
    return listOf(c);
  },
  tr_signed_get(c) {
    const file = c.var.state.files[trainingOf(c, c.req.query('id')).file ?? -1];
    return file ? fileReply(c, file.name, file.stream()) : refuse('Bulunamadı.', 404);
  },
};

export const pages: Pages = { '/api/hse.php': actions, '/hse.php': paper };
