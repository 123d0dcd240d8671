import { api } from '@/core/server/client';
import type { HseListReply } from '@/features/safety/records';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { certOf, personWith } from '../people/people';
import { HALL } from '../sample/projects';
import { addIncident, incidents, openHazards } from './incidents';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

const ask = <T = HseListReply>(action: string, body?: object) => api<T>(`/api/hse.php?a=${action}`, body);

test('what an inspection finds dangerous is an incident, with its action and the way back', async () => {
  await server.signIn('ayse');
  const before = openHazards(server.state, HALL).length;
  const place = { type: 'hse', target: 'area', project_id: HALL, area: 'site', location: 'Dach' };
  const check = (action: string, body: object) =>
    api<{ id: number; hse_incident_id: number }>(`/api/inspections.php?a=${action}`, body);
  const { id } = await check('self_create', { ...place, checklist: ['Korkuluk tam'], client_key: 'a1' });
  const item = { text: 'Korkuluk tam', ok: false, na: false, note: 'eksik', to: 'hse', owner_user_id: 3 };
  const { hse_incident_id } = await check('result&lite=1', { id, checklist: [item], note: '', performed_at: '' });
  expect(openHazards(server.state, HALL)).toHaveLength(before + 1);
  const found = (await ask('list')).incidents.find(incident => incident.id === hse_incident_id);
  expect(found).toMatchObject({
    source: 'inspection',
    inspection_id: id,
    location: 'Dach',
    actions: [{ text: 'Korkuluk tam: eksik', owner_name: 'Emre Çağlayan' }],
  });
});

test('who is concerned is told to those alone who keep the records', async () => {
  const year = incidents(server.state)
    .find(({ id }) => id === 401)
    ?.date.slice(0, 4);
  const told = async (user: string) => {
    await server.signIn(user);
    return (await ask(`list&year=${year}`)).incidents.find(({ id }) => id === 401);
  };
  expect(await told('emre')).toMatchObject({ person_name: 'İbrahim Şahin', can_write: true });
  expect(await told('mehmet')).toMatchObject({ person_name: '', injury: '', can_write: false, can_photo: false });
});

test.each([0, 12])(
  'whoever gets an action finds it and ticks it, also in project %s, which he is not in',
  async pid => {
    const action = { id: 900, text: 'Netz spannen', owner_user_id: 6 };
    const { id } = addIncident(server.state, 'x', {
      project_id: pid,
      kind: 'hazard',
      description: '',
      actions: [action],
    });
    await server.signIn('mehmet');
    const told = async () => (await api<{ items: { route: string }[] }>('/api/notify.php?a=list')).items;
    const duty = expect.objectContaining({ route: `/hse.php?id=${id}` });
    expect(await told()).toContainEqual(duty);
    const { incidents: shown } = await ask('act_done', { id: 900, done: 1 });
    expect(shown.find(incident => incident.id === id)).toMatchObject({ can_write: false, actions: [{ done: true }] });
    expect(await told()).not.toContainEqual(duty);
    // Whoever closes it is next, unless there is something to do again.
    await server.signIn('ayse');
    const end = expect.objectContaining({ title: 'Önlemler tamamlandı, olay kapatılabilir' });
    expect(await told()).toContainEqual(end);
    await ask('act_done', { id: 900, done: 0 });
    expect(await told()).not.toContainEqual(end);
  },
);

test('a training that is entered late leaves a newer certificate as it is', async () => {
  const person = personWith(server.state, 103);
  const renewed = { cert_no: 'H-77', valid_until: addDays(today(), 1000) };
  Object.assign((person && certOf(person, 'height')) ?? {}, renewed);
  await server.signIn('ayse');
  const { certs_written } = await ask('tr_save', {
    project_id: HALL,
    topic: 'height',
    held_on: addDays(today(), -300),
    person_ids: [103, 104],
    guests: [],
    cert_code: 'height',
    cert_ok: 1,
    status: 'held',
  });
  expect(certs_written).toBe(1);
  expect(person?.certs).toMatchObject([renewed]);
});

test.each([
  ['friederike', 'w', { sees_general: true, can_write: true, can_month: true }],
  ['ayse', 'r', { sees_general: true, can_write: false, can_month: true }],
  ['emre', 'r', { sees_general: false, can_write: false, can_month: true }],
  ['mehmet', 'r', { sees_general: false, can_write: false, can_month: false }],
] as const)('with another level %s keeps what goes with it: %s', async (username, hse, rights) => {
  Object.assign(server.state.users.find(user => user.username === username) ?? {}, { own: { hse } });
  await server.signIn(username);
  expect(await ask('list')).toMatchObject(rights);
});

test.each([
  ['petra', 'list', undefined],
  ['mehmet', 'inc_save', { id: 401, project_id: HALL, actions: [] }],
  ['mehmet', 'inc_status', { id: 401, status: 'open' }],
  ['emre', 'inc_delete', { id: 401 }],
  ['emre', 'tr_save', { project_id: 0, person_ids: [], guests: [] }],
  ['emre', 'tr_delete', { id: 1 }],
])('%s is refused: %s', async (user, action, body) => {
  await server.signIn(user);
  await expect(ask(action, body)).rejects.toMatchObject({ status: 403 });
});
