import { loadWebDict } from '@/core/server/webDict';
import { standinInTest } from '../../../standin/inTests';
import { levelsIn, setLevel } from './levels';
import { newPassword } from './password';
import type { Role, UserAdminData, UserRecord } from './records';
import { accessText, byGroup, companiesWithUsers, lastSeenText } from './rules';
import { projectChoices, projectRows, roleChoices, userForm, withRole } from './userForm';

const user = (facts: Partial<UserRecord> = {}): UserRecord => ({
  id: 1,
  username: 'a',
  role: 'viewer',
  company: 'tavik_tr',
  projects: [],
  own: {},
  ...facts,
});

const role = (key: string, facts: Partial<Role> = {}): Role => ({
  key,
  name: key,
  names: [],
  descs: [],
  perms: {},
  ...facts,
});

const ROLES = [
  role('admin', { priv: true, all: true }),
  role('management', { priv: true, all: true }),
  role('viewer'),
  role('site_chief', { kind: 'legacy' }),
];

beforeAll(async () => {
  await standinInTest('de').signIn('selin');
  await loadWebDict(['usr.', 'users.']);
});

test.each<[string, string | undefined, string]>([
  ['never', undefined, 'noch nie'],
  ['last night, shortly before midnight', '2030-05-05 23:50:00', 'gestern 23:50'],
  ['today', '2030-05-06 00:10:00', 'heute 00:10'],
  ['a clock that is ahead', '2030-05-07 08:00:00', 'heute 08:00'],
  ['without a time', '2030-05-06', 'heute'],
  ['longer ago', '2030-05-04 08:00:00', '04.05.2030'],
])('last seen: %s', (_, last_login, text) => {
  expect(lastSeenText(user({ last_seen: '', last_login }), '2030-05-06')).toBe(text);
});

test.each<[string, Partial<UserRecord>, string]>([
  ['none', {}, '—'],
  ['six, one of them unknown', { projects: [1, 9, 2, 3, 4, 5] }, 'P1, #9, P2, P3 +2'],
  ['all', { projects: [1], all: true }, 'Alle Projekte'],
  ['an administrator', { role: 'admin' }, 'Alle Projekte'],
])('access to projects: %s', (_, facts, text) => {
  const projects = ['1', 2, 3, 4, 5].map(id => ({ id, number: `P${id}` }));
  expect(accessText({ projects }, user(facts))).toBe(text);
});

test('nobody is left out: neither without a group nor of a company that is not listed', () => {
  const users = [user({ group: 'guests' }), user({ group: 'mgmt' }), user({ company: 'gone_gmbh' })];
  expect(byGroup(users).map(({ group, users }) => [group, users.length])).toEqual([
    ['mgmt', 1],
    ['other', 2],
  ]);
  const companies = [
    { code: 'tavik_tr', name: '', kind: 'internal' },
    { code: 'idle', name: '' },
  ];
  expect(companiesWithUsers({ companies }, users).map(({ code }) => code)).toEqual(['tavik_tr', 'gone_gmbh']);
});

test.each<[string, UserAdminData['can'], string | undefined, string[]]>([
  ['an administrator', { admin: true }, undefined, ['admin', 'management', 'viewer']],
  ['whoever may write', { write: true }, undefined, ['viewer']],
  ['an old role that somebody has', { write: true }, 'site_chief', ['viewer', 'site_chief']],
  ['a role that is not listed', { write: true }, 'ghost', ['viewer', 'ghost']],
])('roles to choose from: %s', (_, can, current, keys) => {
  expect(roleChoices({ roles: ROLES, can }, current).map(({ key }) => key)).toEqual(keys);
});

const stored = (facts: Partial<UserRecord>) => userForm(user({ own: { hse: 'n' }, ...facts }));

test.each<[string, ReturnType<typeof stored>, string, object]>([
  ['keeps access to all', stored({ all: true }), 'site_chief', { role: 'site_chief', own: [] }],
  [
    'no administrator any more',
    stored({ role: 'admin', all: true }),
    'viewer',
    { role: 'viewer', own: [], all: false },
  ],
  [
    'an administrator becomes a manager',
    stored({ role: 'admin' }),
    'management',
    { role: 'management', own: [], all: true },
  ],
])('another role: %s', (_, form, key, change) => {
  expect(withRole({ roles: ROLES }, form, key, form)).toEqual(change);
});

test('a new account follows its role; back to the stored role, everything is as before', () => {
  const form = stored({ all: true });
  expect(withRole({ roles: ROLES }, form, 'management')).toEqual({ role: 'management', own: [], all: true, pool: '' });
  const linked = { ...form, pool: 'link' };
  expect(withRole({ roles: ROLES }, linked, 'management')).not.toHaveProperty('pool');
  expect({ ...form, ...withRole({ roles: ROLES }, { ...form, role: 'management' }, 'viewer', form) }).toEqual(form);
  // A box that was ticked in between stays ticked.
  expect(withRole({ roles: ROLES }, { ...form, role: 'management' }, 'viewer', form)).not.toHaveProperty('all');
});

test('a completed project is offered only to whoever has it', () => {
  const projects = [{ id: 1 }, { id: '2', phase: 'tamamlandi' }, { id: 3, phase: 'tamamlandi' }];
  expect(projectChoices(projects, projectRows([3])).map(({ id }) => id)).toEqual([1, 3]);
});

test('only levels that differ from the role are kept', () => {
  const rows = setLevel(setLevel([], 'users', 'w', 'r'), 'hse', 'n', 'w');
  expect(levelsIn(rows)).toEqual({ users: 'w', hse: 'n' });
  expect(levelsIn(setLevel(rows, 'users', 'r', 'r'))).toEqual({ hse: 'n' });
});

test('a made password has 12 characters that nobody mistakes, of all three kinds, each as often', () => {
  const passwords = Array.from({ length: 2000 }, newPassword);
  for (const password of passwords) {
    expect(password).toMatch(/^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)[a-hjkmnp-zA-HJ-NP-Z2-9]{12}$/);
  }
  const counts = new Map<string, number>();
  for (const character of passwords.join('')) counts.set(character, (counts.get(character) ?? 0) + 1);
  expect(counts.size).toBe(55);
  // Digits are a little more frequent: a password without one is drawn again.
  const letters = [...counts].filter(([character]) => /[a-zA-Z]/.test(character)).map(([, count]) => count);
  expect(Math.max(...letters) / Math.min(...letters)).toBeLessThan(1.6);
});
