import { api } from '@/core/server/client';
import { standinInTest } from '../inTests';
import { HALL } from '../sample/projects';

test.each([
  ['mehmet', 'team.php?a=get', undefined],
  ['mehmet', 'team.php?a=list', undefined],
  ['mehmet', 'certs.php?a=gaps', undefined],
  ['mehmet', 'certs.php?a=file&person_id=101&cert_code=welder', undefined],
  ['fatma', 'people.php?a=team', undefined],
  ['emre', 'people.php?a=cert_save', { person_id: 101, cert_code: 'welder' }],
  ['okan', 'people.php?a=absence_save', { person_id: 101, kind: 'sick' }],
])('what is known of people is kept from %s: %s', async (user, path, body) => {
  await standinInTest().signIn(user);
  await expect(api(`/api/${path}&pid=7`, body)).rejects.toMatchObject({ status: 403 });
});

test.each([
  ['emre', HALL, false],
  ['markus', HALL, true],
  ['selin', 3, false],
])('%s is offered to ask for a certificate in project %s only if the server takes it', async (user, pid, mayAsk) => {
  await standinInTest().signIn(user);
  for (const page of ['team.php?a=get', 'certs.php?a=gaps']) {
    expect((await api<{ can: { request: boolean } }>(`/api/${page}&pid=${pid}`)).can.request).toBe(mayAsk);
  }
  const asked = api(`/api/certs.php?a=request&pid=${pid}`, { person_id: 104, cert_code: 'height' });
  expect(await asked.then(Boolean, () => false)).toBe(mayAsk);
});
