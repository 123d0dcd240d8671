import { api } from '@/core/server/client';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { HALL } from '../sample/projects';
import { meetings } from './meetings';

test('who is to come to a meeting hears when it is, when that changes, and when it is off', async () => {
  const { state, signIn } = standinInTest('de');
  const idOf = (name: string) => state.users.find(({ username }) => username === name)?.id ?? 0;
  const told = () =>
    state.users.flatMap(user =>
      notificationsOf(state, user).flatMap(({ title }) =>
        /Besprechung/.test(title) ? `${user.username}: ${title}` : [],
      ),
    );
  const send = (action: string, body: object) => api<{ id: number }>(`/api/meetings.php?a=${action}&pid=${HALL}`, body);
  const form = { kind: 'weekly', date: addDays(today(), 3), time: '09:00', teams: '', guests: [] };
  const people = ['markus', 'emre'].map(idOf);
  await signIn('markus');
  const { id } = await send('meeting_create', { ...form, people });
  expect(told()).toEqual(['emre: Neue Besprechung']);
  await send('meeting_update', { ...form, id, people, teams: 'https://teams.example/1' });
  expect(told()).toHaveLength(1);
  await send('meeting_update', { ...form, id, people: [...people, idOf('jonas')], time: '11:00' });
  expect(told()).toEqual(['emre: Besprechung verlegt', 'jonas: Neue Besprechung']);
  await send('meeting_update', { ...form, id, people, time: '11:00' });
  expect(told()).toContain('jonas: Sie müssen nicht zur Besprechung kommen');
  await send('meeting_delete', { id });
  expect(told().filter(text => /abgesagt/.test(text))).toEqual(['emre: Besprechung abgesagt']);
  await send('meeting_create', { ...form, people });
  expect(told()).toEqual(expect.arrayContaining(['emre: Besprechung abgesagt', 'emre: Neue Besprechung']));
  const before = told();
  const last = await send('meeting_create', { ...form, people, date: addDays(today(), -2) });
  await send('meeting_update', { ...form, ...last, people, date: addDays(today(), -3) });
  expect(told()).toEqual(before);
});

test('minutes on paper keep the lines of a note', async () => {
  const { state, signIn } = standinInTest('de');
  const entry = meetings(state, HALL).flatMap(({ entries }) => entries)[0];
  Object.assign(entry ?? {}, { text: 'Kran:\nab 7 Uhr' });
  await signIn('markus');
  const page = await fetch(`/meetings_print.php?pid=${HALL}&all=1&lang=de`);
  expect(await page.text()).toMatch(/Kran:(<|\\u003c)br>ab 7 Uhr/);
});
