import { api } from '@/core/server/client';
import type { HseListReply } from '@/features/safety/records';
import { standinInTest } from '../inTests';
import { HALL } from '../sample/projects';
import { incidents, openHazards } from './incidents';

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
