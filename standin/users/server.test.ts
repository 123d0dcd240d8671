import { api } from '@/core/server/client';
import { askUsers } from '@/features/users/requests';
import { changesOf } from '../history/changes';
import { standinInTest } from '../inTests';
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
  markus.own = { users: 'w', finance: 'n', purchasing: 'r', hours: 'n' };
  await server.signIn('friederike');
  await askUsers('update', await form('markus', { role: 'purchasing', own: { users: 'w' } }));
  expect(markus).toMatchObject({ role: 'purchasing', email: 'markus.brandstaetter@tavik.example' });
  expect(markus.own).toEqual({ finance: 'n', purchasing: 'r' });
});

test('the history tells who has changed the rights of a role', async () => {
  await server.signIn('selin');
  const { roles } = await askUsers('list');
  await askUsers('role_save', { ...roles.find(({ key }) => key === 'viewer'), perms: { users: 'w' }, base: '' });
  expect(changesOf(server.state)[0]).toMatchObject({ user: 'Selin Aydın', entity: 'role', entity_id: 'viewer' });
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
