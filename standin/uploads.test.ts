import { api } from '@/core/server/client';
import { standinInTest } from './inTests';
import { tokenOf } from './quality/photos';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('selin');
});

const SCRIPT = '<script>alert(1)</script>';

/** Sends a file with the type that its sender claims, and gives the answer. */
function send<T>(path: string, name: string, field = 'files[]') {
  const form = new FormData();
  form.append(field, new File([SCRIPT], name, { type: 'text/html' }));
  return api<T>(path, form);
}

const statusOf = async (path: string) => (await fetch(path)).status;

const CERT = 'pid=7&person_id=101&cert_code=welder';

test.each([
  ['/api/hse.php?a=tr_signed&id=1', 'file', '/api/hse.php?a=tr_signed_get&id=1'],
  [`/api/people.php?a=cert_upload&${CERT}`, 'files[]', `/api/certs.php?a=file&${CERT}`],
  ['/api/planfiles.php?a=upload&pid=7', 'file', '/api/planfiles.php?a=file&pid=7&id=5'],
])('a "PDF" sent to %s comes back as one, and never as the page that it is', async (path, field, way) => {
  await send(path, 'Unterschriften.pdf', field);
  const { headers } = await fetch(way);
  expect([headers.get('Content-Type'), headers.get('X-Content-Type-Options')]).toEqual(['application/pdf', 'nosniff']);
  expect(headers.get('Content-Disposition')).toMatch(/^attachment/);
});

test('a photo goes to its sender, and to others only with a record of theirs that has it', async () => {
  const { files } = await send<{ files: string[] }>('/api/restpunkte.php?a=upload&pid=7', 'a.html');
  const [photo = ''] = files;
  const ways = [
    `/api/restpunkte.php?a=photo&pid=7&f=${photo}`,
    `/api/ncr.php?a=photo&t=fp&id=${tokenOf(photo)}`,
    `/api.php?action=field_photo_get&pid=7&id=${photo}`,
    `/api/claims.php?a=photo&pid=7&f=${photo}`,
    `/api/checklist.php?a=photo&pid=7&f=${photo}`,
    `/api/meetings.php?a=file&pid=7&f=${photo}`,
    `/api/awform.php?a=photo&pid=7&id=${photo}`,
    `/api/app_modules.php?a=img&pid=7&t=up&id=${photo.slice(3)}`,
    `/avatar.php?f=${photo}`,
  ];
  const answers = () => Promise.all(ways.map(statusOf));
  expect((await fetch(ways[0] ?? '')).headers.get('Content-Type')).toBe('application/octet-stream');

  await server.signIn('markus');
  expect(new Set(await answers())).toEqual(new Set([404]));
  await api('/api/restpunkte.php?a=save&pid=7', { descr: 'Geländer', photos: [photo] });
  expect(await answers()).toEqual([200, 404, 404, 404, 404, 404, 404, 404, 404]);

  // A viewer without any project.
  await server.signIn('fatma');
  expect((await answers()).filter(status => status < 400)).toEqual([]);
});

test('a file or a voice of the chat goes to those who have the message', async () => {
  const { id } = await send<{ id: number }>('/api.php?action=field_file_upload&pid=7', 'Plan.pdf', 'file');
  await api('/api.php?action=field_chat_send&pid=7', { file_id: id });
  const way = (pid: number) => `/api.php?action=field_file_get&pid=${pid}&id=${id}`;
  expect([await statusOf(way(7)), await statusOf(way(12))]).toEqual([200, 404]);

  const said = await api<{ id: number }>('/api.php?action=field_chat_send&pid=7', { audio: 'UklG', audio_sec: 2 });
  const voice = `/api.php?action=field_audio_get&pid=7&id=${said.id}`;
  expect(await statusOf(voice)).toBe(200);
  await api('/api.php?action=field_chat_delete&pid=7', { id: said.id });
  expect(await statusOf(voice)).toBe(404);
});

test('no link does what a button does', async () => {
  await server.signIn('selin');
  for (const path of [
    '/api/account.php?a=logout_all',
    '/api/account.php?a=avatar_del',
    '/api/kapanis.php?a=delete&pid=7',
  ]) {
    expect([path, await statusOf(path)]).toEqual([path, 405]);
  }
  expect(server.state.sessions).toHaveLength(2);
});
