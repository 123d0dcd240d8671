import { api } from '@/core/server/client';
import type { MeRecord } from '@/core/session/records';
import type { SideData } from '@/shell/nav/records';
import { changes } from '../history/changes';
import { standinInTest } from '../inTests';
import type { Account, State } from '../state';
import { levelOf, setLevel, setProjects } from './access';
import { deleteAccount, openAccount, resetPassword, setStatus } from './accounts';
import { roles, setRole } from './roles';
import { openSession, phonesOf } from './sessions';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const userOf = (name: string) => server.state.users.find(({ username }) => username === name) as Account;
const me = () => api<MeRecord>('/api/app.php?a=me');

test.each<[string, (state: State, user: Account) => unknown]>([
  ['out of use', (state, user) => setStatus(state, user, 'disabled')],
  ['deleted', deleteAccount],
  ['given a new password', resetPassword],
])('an account that is %s is signed out everywhere, and its old password opens nothing', async (_what, deed) => {
  await server.signIn('markus');
  const [markus, petra] = [userOf('markus'), userOf('petra')];
  openSession(server.state, markus).push = 'his tablet';
  openSession(server.state, petra).push = 'her phone';
  deed(server.state, markus);
  await expect(me()).rejects.toMatchObject({ status: 401 });
  await expect(server.signIn('markus')).rejects.toThrow();
  expect([phonesOf(server.state, markus), phonesOf(server.state, petra)]).toEqual([[], ['her phone']]);
});

test('a new password of his own signs out his other phones, not this one', async () => {
  await server.signIn('markus');
  openSession(server.state, userOf('markus'));
  const next = 'Träger-IPE-300';
  await api('/api/account.php?a=password', { current: userOf('markus').password, new: next, new2: next });
  expect(server.state.sessions).toHaveLength(1);
  expect((await me()).user.name).toBe('Markus Brandstätter');
});

test('a new account gets a name that is free, and has to choose a password', async () => {
  const open = () => openAccount(server.state, { name: 'Dr. İpek Öztürk-Weiß', role: 'viewer', projects: [12] });
  const [first, second] = [open(), open()];
  expect([first.account.username, second.account.username]).toEqual(['ipek.ozturk-weiss', 'ipek.ozturk-weiss2']);
  const body = JSON.stringify({ username: 'ipek.ozturk-weiss2', password: second.password });
  const reply = await fetch('https://tavik.example/saha_auth.php?op=login', { method: 'POST', body });
  expect(await reply.json()).toMatchObject({ user: { id: second.account.id }, must_change_pw: true });
});

test('whoever has a role of the company may do what its base may', async () => {
  const names = ['Formen', 'Polier', 'Foreman'] as const;
  roles(server.state).push({ key: 'polier', base: 'site_manager', kind: 'custom', names, all: false });
  setRole(server.state, userOf('markus'), 'polier');
  await server.signIn('markus');
  expect((await me()).user.role).toBe('site_manager');
  expect(await api<SideData>('/api/app_inbox.php?a=side')).toMatchObject({ role: 'Polier', role_group: 'sh.g_site' });

  const selin = userOf('selin');
  selin.test_role = 'management';
  setRole(server.state, selin, 'viewer');
  expect(selin).toMatchObject({ role: 'viewer', test_role: undefined });
});

test('projects are opened one by one, by ticks, or all with those to come', async () => {
  const { state } = server;
  const [selin, emre, petra] = [userOf('selin'), userOf('emre'), userOf('petra')];
  for (const level of ['w', 'r', 'r', '', 'w'] as const) setLevel(state, selin, emre, 12, level);
  expect(changes(state).map(({ summary }) => summary)).toEqual([
    'Proje erişimi: + Emre Çağlayan (Yazar)',
    'Proje erişimi: Emre Çağlayan › Okur',
    'Proje erişimi: − Emre Çağlayan',
    'Proje erişimi: + Emre Çağlayan (Yazar)',
  ]);
  setProjects(state, emre, { all: false, projects: [3, 12] });
  expect([3, 7, 12].map(pid => levelOf(emre, pid))).toEqual(['r', '', 'w']);

  setProjects(state, petra, { all: true, projects: [] });
  await server.signIn('markus');
  const form = new FormData();
  for (const [field, value] of Object.entries({ action: 'create', name: 'Halle 4', number: '2701' })) {
    form.append(field, value);
  }
  const { new_id } = await api<{ new_id: number }>('/api/home.php?a=projects', form);
  expect([userOf('markus'), petra, emre].map(user => levelOf(user, new_id))).toEqual(['r', 'r', '']);
  setLevel(state, selin, petra, new_id, '');
  expect(levelOf(petra, new_id)).toBe('r');
});
