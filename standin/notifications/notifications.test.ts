import { HALL } from '../sample/projects';
import { type Account, freshState } from '../state';
import { setMuted } from '../users/muting';
import { openSession } from '../users/sessions';
import { notificationsOf, notify, pushes, unreadOf } from './notifications';

test('whoever works on the project is told once, in his language, and on his phones unless he has muted it', () => {
  const state = freshState();
  const userOf = (name: string) => state.users.find(({ username }) => username === name) as Account;
  const [markus, emre, jonas, fatma, petra] = ['markus', 'emre', 'jonas', 'fatma', 'petra'].map(userOf) as Account[];
  const told = [markus, emre, jonas, fatma, petra] as Account[];
  for (const user of told) openSession(state, user).push = user.username;
  Object.assign(markus ?? {}, { lang: 'de' });
  setMuted(emre as Account, 'defect', 'phone', true);
  setMuted(emre as Account, 'chat', 'phone', true);
  setMuted(markus as Account, 'defect', 'email', true);
  Object.assign(petra ?? {}, { status: 'disabled' });
  const before = told.map(user => unreadOf(state, user));

  const title = ['Parça hasarlı', 'Teil beschädigt', 'Part damaged'] as const;
  notify(state, [...told, markus as Account], { type: 'defect', title, body: 'ST-8', pid: HALL });
  expect(told.map((user, i) => unreadOf(state, user) - Number(before[i]))).toEqual([1, 1, 1, 0, 0]);
  expect(pushes(state).map(({ to, title }) => [to, title])).toEqual([
    ['markus', 'Teil beschädigt'],
    ['jonas', 'Teil beschädigt'],
  ]);
  expect(notificationsOf(state, emre as Account)[0]).toMatchObject({ title: 'Parça hasarlı', body: 'ST-8' });
});
