import { api } from '@/core/server/client';
import type { ReportPage } from '@/features/chat/moderation/records';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { HALL } from '../sample/projects';

test('who has a message learns what it is, the manager that it asks him, and the admin that it was reported', async () => {
  const { state, signIn } = standinInTest('de');
  const latest = (name: string) =>
    state.users.flatMap(user => (user.username === name ? notificationsOf(state, user).slice(0, 1) : []))[0];
  const send = (body: object) => api<{ id: number }>(`/api.php?action=field_chat_send&pid=${HALL}`, body);
  await signIn('emre');
  await send({ audio: 'UklG', audio_sec: 2 });
  expect(latest('markus')).toMatchObject({ title: 'Emre Çağlayan', body: 'Sprachnachricht' });
  const { id: message_id } = await send({ body: 'Wann kommt der Kran?', ask_pm: 1 });
  expect(latest('markus')).toMatchObject({ title: 'Emre Çağlayan fragt Sie', body: 'Wann kommt der Kran?' });
  expect(latest('ingrid')).toMatchObject({ title: 'Emre Çağlayan' });
  await signIn('markus');
  await api('/api/chat_moderation.php?a=report', { pid: HALL, message_id, reason: 'Falscher Chat' });
  expect(latest('selin')).toMatchObject({ body: 'Falscher Chat', route: `/chat.php?pid=${HALL}` });
  await api(`/api.php?action=field_chat_delete&pid=${HALL}`, { id: message_id });
  expect(latest('ingrid')).toMatchObject({ body: 'Sprachnachricht' });

  // Another administrator has decided.
  await signIn('selin');
  const { rows } = await api<ReportPage>('/api/chat_moderation.php?a=list');
  await api('/api/chat_moderation.php?a=review', { id: rows[0]?.id, status: 'resolved', note: '' });
  expect(latest('selin')?.body).not.toBe('Falscher Chat');
});
