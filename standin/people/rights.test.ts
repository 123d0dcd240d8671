import { api } from '@/core/server/client';
import { standinInTest } from '../inTests';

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
