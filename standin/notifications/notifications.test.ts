import { HALL } from '../sample/projects';
import { type Account, freshState } from '../state';
import { isQuietFor, setMuted } from '../users/muting';
import { openSession } from '../users/sessions';
import { notificationsOf, notify, pushes, unreadOf } from './notifications';

test('whoever works on the project is told once, in his language, unless he has muted it', () => {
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
  expect(told.map((user, i) => unreadOf(state, user) - Number(before[i]))).toEqual([1, 0, 1, 0, 0]);
  expect(pushes(state).map(({ to, title }) => [to, title])).toEqual([
    ['markus', 'Teil beschädigt'],
    ['jonas', 'Teil beschädigt'],
  ]);
  setMuted(emre as Account, 'defect', 'phone', false);
  expect(notificationsOf(state, emre as Account)[0]).toMatchObject({ title: 'Parça hasarlı', body: 'ST-8' });
});

test('an inspector is told of nothing that he may not open', () => {
  const state = freshState();
  const petra = state.users.find(({ username }) => username === 'petra') as Account;
  expect(notificationsOf(state, petra).map(({ type }) => type)).toEqual(['insp']);
});

test.each([
  ['22:00-07:00', 'DE', '21:59', false],
  ['22:00-07:00', 'DE', '22:00', true],
  ['22:00-07:00', 'DE', '07:00', false],
  ['22:00-07:00', 'TR', '21:30', true],
  ['12:00-13:00', 'DE', '12:30', true],
  ['', 'DE', '23:00', false],
])('with quiet hours %s in %s the phone is silent at %s in Berlin: %s', (quiet, tz, time, isQuiet) => {
  expect(isQuietFor({ quiet, tz } as Account, new Date(`2030-01-15T${time}:00+01:00`))).toBe(isQuiet);
});
