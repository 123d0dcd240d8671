import { api } from '@/core/server/client';
import { standinInTest } from '../inTests';

const server = standinInTest();

test.each([
  ['mehmet', '/api/team.php?a=get&pid=7'],
  ['mehmet', '/api/team.php?a=list&pid=7'],
  ['mehmet', '/api/certs.php?a=gaps&pid=7'],
  ['mehmet', '/api/certs.php?a=file&pid=7&person_id=101&cert_code=welder'],
  ['fatma', '/api/people.php?a=team&pid=7'],
  ['petra', '/api/pool.php?a=list'],
  ['emre', '/api/people.php?a=cert_save&pid=7', { person_id: 101, cert_code: 'welder' }],
  ['okan', '/api/people.php?a=absence_save&pid=7', { person_id: 101, kind: 'sick' }],
])('what is known of people is kept from %s: %s', async (user, path, body?: object) => {
  await server.signIn(user);
  await expect(api(path, body)).rejects.toMatchObject({ status: 403 });
});
