import { api } from '@/core/server/client';
import { changeDay } from '../daily/days';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { addDefect } from '../parts/fieldReports';
import { add } from '../quality/followUp';
import { addIncident } from '../safety/incidents';
import { HALL } from '../sample/projects';
import { type Account, freshState, type State } from '../state';
import { addTask, tasksOf, tellLate } from '../tasks/tasks';
import { openAccount } from '../users/accounts';
import { isQuietFor, setMuted } from '../users/muting';
import { roleOf } from '../users/roles';
import { openSession } from '../users/sessions';
import { tell } from './deeds';
import { notificationsOf, notify, pushes, takeBack, unreadOf } from './notifications';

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

test.each([
  ['tavik_de', 'Neue Aufgabe'],
  ['donau_montagebau', 'Neue Aufgabe'],
  ['tavik_tr', 'Yeni görev'],
])('whoever has never signed in is told in the language of his company: %s', (company, title) => {
  const state = freshState();
  const { account } = openAccount(state, { name: 'Lena Vogt', role: 'site_manager', company });
  notify(state, [account], { type: 'other', title: ['Yeni görev', 'Neue Aufgabe', 'New task'] });
  expect(notificationsOf(state, account)).toMatchObject([{ title }]);
});

test('an inspector is told of nothing that he may not open', () => {
  const state = freshState();
  const petra = state.users.find(({ username }) => username === 'petra') as Account;
  const typesOf = (user?: Account) => user && notificationsOf(state, user).map(({ type }) => type);
  expect(typesOf(petra)).toEqual(['insp']);
  expect(typesOf(state.users.find(({ username }) => username === 'mehmet'))).toEqual(['other']);
  for (const page of ['meetings', 'inspections']) {
    notify(state, [petra], { type: 'other', title: page, pid: HALL, route: `/${page}.php?pid=${HALL}` });
  }
  expect(notificationsOf(state, petra).map(({ route }) => route)).toEqual([
    `/inspections.php?pid=${HALL}`,
    '',
    expect.any(String),
  ]);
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

const defect = { photos: [], created_at: '', created_by: 'Emre Çağlayan' };
const day = { work_date: '2030-05-03', area: 'site', site: '', sub: '' } as const;

test.each<[string, (state: State, emre: Account) => unknown, string[]]>([
  [
    'an accident, and of what he is to do about it',
    (state, { name }) => {
      const actions = [{ id: 1, text: 'Werkzeug sichern', owner_user_id: 7, done: false }];
      return addIncident(state, name, { project_id: HALL, kind: 'accident', description: '', actions });
    },
    ['hse ayse', 'hse jonas', 'hse markus'],
  ],
  [
    'one that belongs to no project',
    (state, { name }) => addIncident(state, name, { kind: 'hazard', description: '' }),
    ['hse ayse'],
  ],
  [
    'a missing part',
    state => addDefect(state, HALL, { ...defect, unit: 'pos:p1', category: 'missing' }),
    ['defect ingrid', 'defect jonas', 'defect markus', 'defect okan'],
  ],
  [
    'two faulty ones at once',
    state => [1, 2].map(n => addDefect(state, HALL, { ...defect, unit: `pos:p${n}`, category: 'damage' })),
    ['defect ingrid', 'defect jonas', 'defect markus'],
  ],
  [
    'a day with hours, also when it is changed',
    (state, emre) =>
      [8, 9].map(hours =>
        changeDay(state, HALL, emre, day, now => Object.assign(now, { worker_hours: { w103: hours } })),
      ),
    ['daily markus'],
  ],
  [
    'inspections that he asks for',
    (state, emre) =>
      ['p1', 'p2'].map(id =>
        add(state, HALL, emre, { target_kind: 'pos', target_id: id, target_label: id, area: 'shop', assigned_to: 4 }),
      ),
    ['insp petra'],
  ],
  [
    'a repair to be checked, where nobody of the quality staff has to do with the project',
    state => {
      for (const user of state.users) if (roleOf(user) === 'quality_manager') user.projects = [HALL];
      tell(state, { posts: ['ka'], type: 'defect', title: 'NCR-019', pid: 12 });
    },
    ['defect markus'],
  ],
  [
    'one where the account of the quality staff is locked',
    state => {
      for (const user of state.users) if (roleOf(user) === 'quality_manager') user.status = 'disabled';
      tell(state, { posts: ['ka'], type: 'defect', title: 'NCR-019', pid: HALL });
    },
    ['defect markus'],
  ],
  [
    'one in a project that the people in its file can no longer open',
    state => tell(state, { posts: ['ka', 'site'], type: 'defect', title: 'NCR-019', pid: 3 }),
    ['defect selin', 'defect tuncay'],
  ],
  ['a day with a note alone', (state, emre) => changeDay(state, HALL, emre, day, now => (now.note = 'Regen')), []],
])('who is next hears of %s', (_what, happens, expected) => {
  const { state } = standinInTest();
  const before = new Set(state.users.flatMap(user => notificationsOf(state, user).map(({ id }) => id)));
  happens(state, state.users.find(({ username }) => username === 'emre') as Account);
  const told = state.users.flatMap(user =>
    notificationsOf(state, user).flatMap(({ id, type }) => (before.has(id) ? [] : `${type} ${user.username}`)),
  );
  expect(told.sort()).toEqual(expected);
});

test('who gets a punch item or a risk hears of it once', async () => {
  const { state, signIn } = standinInTest();
  await signIn('markus');
  const save = (id: number | '') =>
    api<{ rows: { id: number; descr: string }[] }>(`/api/restpunkte.php?a=save&pid=${HALL}`, {
      id,
      descr: 'Schutzfolie entfernen',
      responsible_id: 7,
    });
  const { rows } = await save('');
  const id = rows.find(({ descr }) => descr === 'Schutzfolie entfernen')?.id ?? '';
  await save(id);
  for (const done of [1, 0]) await api(`/api/restpunkte.php?a=toggle&pid=${HALL}`, { id, done });
  const heard = notificationsOf(state, state.users.find(({ id }) => id === 7) as Account);
  expect(heard.filter(({ body }) => body === 'Schutzfolie entfernen')).toMatchObject([{ type: 'task', pid: HALL }]);

  const risk = { title: 'Kran fällt aus', category: 'plan', prob: 3, impact: 3, owner_id: 7, status: 'open' };
  const saveRisk = (id: number) =>
    api<{ rows: { id: number }[] }>(`/api/risks.php?a=save&pid=${HALL}`, { ...risk, id });
  await saveRisk((await saveRisk(0)).rows.at(-1)?.id ?? 0);
  const [last, before] = notificationsOf(state, state.users.find(({ id }) => id === 7) as Account);
  expect([last?.body, before?.body]).toEqual(['Kran fällt aus', 'Schutzfolie entfernen']);
});

test.each([
  ['given to somebody else', 'save', { responsible_id: 3 }],
  ['done', 'toggle', { done: 1 }],
  ['deleted', 'delete', {}],
])('nobody is asked any more to do a punch item that is %s', async (_, action, change) => {
  const { state, signIn } = standinInTest();
  await signIn('markus');
  const item = { descr: 'Schutzfolie entfernen', responsible_id: 7 };
  const send = (deed: string, body: object) =>
    api<{ rows: { id: number; descr: string }[] }>(`/api/restpunkte.php?a=${deed}&pid=${HALL}`, body);
  const { rows } = await send('save', item);
  const jonas = state.users.find(({ id }) => id === 7) as Account;
  const isAsked = () => notificationsOf(state, jonas).some(({ body }) => body === item.descr);
  expect(isAsked()).toBe(true);
  await send(action, { ...item, ...change, id: rows.find(({ descr }) => descr === item.descr)?.id });
  expect(isAsked()).toBe(false);
});

test.each<[string, (state: State) => Promise<() => Promise<unknown>>]>([
  [
    'a risk that is closed',
    async () => {
      const risk = { title: 'Kran', category: 'plan', prob: 3, impact: 3, owner_id: 7, status: 'open', id: 0 };
      const { rows } = await api<{ rows: { id: number }[] }>(`/api/risks.php?a=save&pid=${HALL}`, risk);
      return () => api(`/api/risks.php?a=status&pid=${HALL}`, { id: rows.at(-1)?.id, status: 'closed' });
    },
  ],
  [
    'news that are deleted',
    async () => {
      const item = { title: 'Kran', body: '', important: false, roles: [], projects: [], push: true, until: '' };
      const { id } = await api<{ id: number }>('/api/news.php?a=publish', item);
      return () => api('/api/news.php?a=delete', { id });
    },
  ],
  [
    'a task that is late, once it is postponed',
    async state => {
      const [selin, jonas] = ['selin', 'jonas'].map(name => state.users.find(({ username }) => username === name));
      const { id } = addTask(state, selin as Account, { pid: HALL, title: 'Kran', who: 7, due: '2020-01-01' });
      takeBack(state, `task ${id}`);
      tellLate(state, jonas as Account);
      const later = { id, op: 'postpone', date: addDays(today(), 5), reason: 'Wind' };
      return () => api(`/api/meetings.php?a=task&pid=${HALL}`, later);
    },
  ],
])('nobody hears any more of %s', async (_, begin) => {
  const { state, signIn } = standinInTest('de');
  await signIn('selin');
  const jonas = state.users.find(({ id }) => id === 7) as Account;
  const heard = () => notificationsOf(state, jonas).filter(({ title, body }) => /Kran/.test(title + body));
  const settle = await begin(state);
  expect(heard()).toHaveLength(1);
  await settle();
  expect(heard()).toEqual([]);
});

test('what is taken back leaves its number to no other', () => {
  const { state } = standinInTest();
  const [selin] = state.users.filter(({ username }) => username === 'selin');
  const tellSelin = (of: string) => {
    notify(state, selin ? [selin] : [], { type: 'chat', title: of, of });
    return notificationsOf(state, selin as Account)[0];
  };
  const first = tellSelin('chat 1');
  takeBack(state, 'chat 1');
  const second = tellSelin('chat 2');
  expect([first?.title, second?.title]).toEqual(['chat 1', 'chat 2']);
  expect(second?.id).not.toBe(first?.id);
});

test('a task that is late is told of once', async () => {
  const { state, signIn } = standinInTest();
  await signIn('markus');
  const late = () => notificationsOf(state, state.users[1] as Account).filter(({ type }) => type === 'task_due').length;
  Object.assign(tasksOf(state, state.users[1] as Account)[0] ?? {}, { due: '2020-01-01' });
  await api('/api/notify.php?a=count');
  await api('/api/notify.php?a=count');
  expect(late()).toBe(1);
});
