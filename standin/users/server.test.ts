import { api } from '@/core/server/client';
import type { HistoryEntry } from '@/features/history/records';
import { historyMessage } from '@/features/history/summary';
import { askUsers } from '@/features/users/requests';
import type { SideData } from '@/shell/nav/records';
import { changesOf } from '../history/changes';
import { standinInTest } from '../inTests';
import { isOwn, ncrs } from '../ncr/ncrs';
import { people } from '../people/people';
import type { Person } from '../people/records';
import { responsible } from '../setup/people/responsible';
import type { Account } from '../state';
import { setStatus } from './accounts';
import { setRole } from './roles';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const userOf = (name: string) => server.state.users.find(({ username }) => username === name) as Account;

/** An account as its form sends it, with some of it changed. */
async function form(name: string, change: object = {}) {
  const { users } = await askUsers('list');
  const { id, full_name, birth_date, email, role, company, all, projects } = users.find(
    ({ username }) => username === name,
  ) as (typeof users)[0];
  return { id, full_name, birth_date: birth_date ?? '', email: email ?? '', role, company, all, projects, ...change };
}

const id = (name: string) => ({ id: userOf(name).id });

const NEW = { username: 'yeni', password: 'Kran2030', lang: 'tr', add_person: 0 };

const LAST = 'Das ist der letzte aktive Administrator. Bestimmen Sie zuerst einen anderen.';
const LOCKED = 'Dieses Konto können nur Administratoren ändern.';
const ROLE = 'Diese Rolle vergeben nur Administratoren.';
const SELF = 'Beim eigenen Konto geht das nicht.';
const RIGHT = 'Keine Berechtigung für diese Aktion.';

test.each<[string, string, string, () => object | Promise<object>, string]>([
  ['the last administrator gives up his role', 'selin', 'update', () => form('selin', { role: 'viewer' }), LAST],
  [
    'the last administrator disables himself',
    'selin',
    'set_status',
    () => ({ ...id('selin'), status: 'disabled' }),
    LAST,
  ],
  ['the last administrator deletes himself', 'selin', 'delete', () => id('selin'), LAST],
  ['a new password for himself', 'selin', 'reset_password', () => ({ ...id('selin'), password: 'Kran2030' }), SELF],
  [
    "an administrator's password",
    'friederike',
    'reset_password',
    () => ({ ...id('selin'), password: 'Kran2030' }),
    LOCKED,
  ],
  ["an administrator's e-mail", 'friederike', 'update', () => form('selin', { email: 'a@b.example' }), LOCKED],
  ['somebody made an administrator', 'friederike', 'update', () => form('markus', { role: 'admin' }), ROLE],
  ['a new manager', 'friederike', 'create', () => form('markus', { ...NEW, role: 'management' }), ROLE],
  ['a deletion without the right', 'friederike', 'delete', () => id('markus'), RIGHT],
  ['a sign-up approved without the right', 'friederike', 'approve', () => form('konstantinos'), RIGHT],
  [
    'a sign-up put to use past its approval',
    'friederike',
    'set_status',
    () => ({ ...id('konstantinos'), status: 'active' }),
    'Diese Registrierung wartet noch auf die Freigabe.',
  ],
  [
    'a role changed without the right',
    'friederike',
    'role_save',
    () => ({ key: 'viewer', names: ['x'], descs: [], perms: {} }),
    RIGHT,
  ],
  ['a change by a reader', 'ingrid', 'update', () => form('markus'), RIGHT],
  [
    'a user name that is taken',
    'selin',
    'create',
    () => form('markus', { ...NEW, username: 'Petra' }),
    'Diesen Benutzernamen gibt es schon.',
  ],
  [
    'a second account for a person',
    'selin',
    'create',
    () => {
      userOf('mehmet').person = 103;
      return form('markus', { ...NEW, person_id: 103 });
    },
    'Diese Person hat schon ein Konto.',
  ],
  [
    'a deputy without an absence',
    'selin',
    'set_away',
    () => ({ ...id('markus'), from: '', to: '', deputy: userOf('petra').id }),
    'Wählen Sie den ersten und den letzten Tag, in dieser Reihenfolge.',
  ],
  [
    'a short password',
    'selin',
    'create',
    () => form('markus', { ...NEW, password: 'kran1' }),
    'Mindestens 8 Zeichen, mit Buchstaben und Ziffern.',
  ],
  [
    'a sign-up rejected after its approval',
    'selin',
    'reject',
    () => id('markus'),
    'Diese Registrierung hat inzwischen jemand anders geändert oder entschieden.',
  ],
])('refused: %s', async (_, by, action, body, message) => {
  await server.signIn(by);
  const sent = await body();
  const before = structuredClone(server.state.users);
  await expect(askUsers(action, sent)).rejects.toThrow(message);
  expect(server.state.users).toEqual(before);
});

test('a demoted administrator has lost his rights with the next request', async () => {
  setRole(server.state, userOf('markus'), 'admin');
  await server.signIn('markus');
  await askUsers('update', await form('petra', { role: 'admin' }));
  setRole(server.state, userOf('markus'), 'viewer');
  await expect(askUsers('list')).rejects.toMatchObject({ status: 403 });
  setStatus(server.state, userOf('markus'), 'disabled');
  await expect(askUsers('list')).rejects.toMatchObject({ status: 401 });
});

test('with the role go the rights that gave more than it; what gave less stays', async () => {
  const markus = userOf('markus');
  markus.own = { users: 'w', finance: 'n', purchasing: 'r', claims: 'n' };
  await server.signIn('friederike');
  await askUsers('update', await form('markus', { role: 'purchasing', own: { users: 'w' } }));
  expect(markus).toMatchObject({ role: 'purchasing', email: 'markus.brandstaetter@tavik.example' });
  expect(markus.own).toEqual({ finance: 'n', purchasing: 'r' });
});

test('the history tells who has changed which rights, in words that the app can translate', async () => {
  await server.signIn('selin');
  const { roles } = await askUsers('list');
  await askUsers('role_save', { ...roles.find(({ key }) => key === 'viewer'), perms: { users: 'w' }, base: '' });
  const [line] = changesOf(server.state);
  expect(line).toMatchObject({ user: 'Selin Aydın', entity: 'role', entity_id: 'viewer', after: { users: 'w' } });
  expect(historyMessage(line as HistoryEntry, 'en').text).toBe('Role changed: Görüntüleme');

  await askUsers('update', await form('markus', { projects: [7, 15] }));
  await askUsers('update', await form('markus', { email: 'm@tavik.example' }));
  const [account, ...access] = changesOf(server.state).slice(0, 3);
  expect(account).toMatchObject({ entity: 'account', after: { email: 'm@tavik.example' } });
  expect(access.map(({ pid, summary }) => [pid, summary])).toEqual(
    expect.arrayContaining([
      [12, 'Proje erişimi: − Markus Brandstätter'],
      [15, 'Proje erişimi: + Markus Brandstätter (Okur)'],
    ]),
  );
});

test.each<[string, Account['own'], boolean]>([
  ['emre', {}, true],
  ['emre', { history: 'n' }, false],
  ['ayse', {}, false],
  ['ayse', { history: 'r' }, true],
])('the history of %s with the own rights %o opens: %s', async (name, own, isOpen) => {
  userOf(name).own = own;
  await server.signIn(name);
  const { projects } = await api<SideData>('/api/app_inbox.php?a=side');
  const links = projects.flatMap(({ groups = [] }) => groups.flatMap(({ items }) => items.map(({ href }) => href)));
  expect(links.includes('/history.php?pid=7')).toBe(isOpen);
  const asked = expect(api('/history.php?json=1&pid=7'));
  await (isOpen ? asked.resolves.toBeTruthy() : asked.rejects.toMatchObject({ status: 403 }));
});

test('whoever is renamed keeps his notes, his tasks and what he answers for', async () => {
  const { state } = server;
  const markus = userOf('markus');
  const answersFor = () =>
    responsible(state, 7)
      .filter(({ user }) => user === markus)
      .map(({ role }) => role);
  const hasOwn = () => ncrs(state, 7).filter(ncr => isOwn(ncr, markus)).length;
  Object.assign(ncrs(state, 7)[0] as object, { responsible: markus.name });
  const before = [answersFor(), hasOwn()];
  expect(before).toEqual([['pm'], expect.any(Number)]);
  await server.signIn('selin');
  await askUsers('update', await form('markus', { full_name: 'Markus Brand' }));
  expect([answersFor(), hasOwn()]).toEqual(before);
});

test('a new account has nothing of a deleted one', async () => {
  await server.signIn('selin');
  const { users } = await askUsers('list');
  await askUsers('delete', { id: users.at(-1)?.id });
  await askUsers('create', await form('markus', NEW));
  expect(users.map(({ id }) => id)).not.toContain(userOf('yeni').id);
});

test('an absence can be entered for an administrator too, with a deputy whose account is in use', async () => {
  await server.signIn('friederike');
  const away = { ...id('selin'), from: '2030-05-06', to: '2030-05-10', deputy: userOf('wolfgang').id };
  await expect(askUsers('set_away', away)).rejects.toThrow('Das Konto der Vertretung ist nicht aktiv.');
  const { users } = await askUsers('set_away', { ...away, deputy: userOf('markus').id });
  expect(users[0]?.away?.label).toBe('abwesend 06.05.2030–10.05.2030 → Markus Brandstätter');
  expect(await api('/api/users.php?a=set_away', { ...id('selin'), from: '', to: '', deputy: 0 })).toBeTruthy();
  expect(userOf('selin').away).toBeUndefined();
});

test('a partner’s worker gets an account of his company, which keeps him under a new name, too', async () => {
  const { state } = server;
  const worker = () => people(state).find(({ employer }) => employer === 'sub') as Person;
  await server.signIn('selin');
  await api('/api/pool.php?a=account', { id: worker().person_id });
  expect(state.users.at(-1)).toMatchObject({ name: worker().name, company: 'donau_montagebau' });

  const donau = { code: 'donau_montagebau', name: 'Donau Stahl', legal_name: '', address: '', sub_of: 'tavik_de' };
  await askUsers('company_save', donau);
  await askUsers('create', await form('markus', { ...NEW, company: donau.code, add_person: 1 }));
  expect([worker(), people(state).at(-1)]).toMatchObject([
    { employer_name: 'Donau Stahl' },
    { employer: 'sub', employer_name: 'Donau Stahl' },
  ]);
});
