import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/users';

const press =
  (...names: (string | RegExp)[]) =>
  async (page: Page) => {
    for (const name of names) await page.getByRole('button', { name }).last().click();
  };

const tab =
  (name: RegExp, ...then: (string | RegExp)[]) =>
  async (page: Page) => {
    await page.getByRole('tab', { name }).click();
    await press(...then)(page);
  };

export const pictures: Picture[] = [
  { name: 'users', record: 'Selin Aydın', path, user: 'selin', height: 1800 },
  { name: 'users-company', path, user: 'selin', height: 1800, steps: press(/^TAVIK DE/) },
  { name: 'users-read', path, user: 'ingrid' },
  { name: 'users-old', path, user: 'selin', height: 1000, steps: press(called('usr.k_legacy', '')) },
  { name: 'users-waiting', path, user: 'selin', height: 1500, steps: tab(called('users.st.pending', '')) },
  { name: 'users-waiting-read', path, user: 'friederike', height: 1500, steps: tab(called('users.st.pending', '')) },
  { name: 'users-disabled', path, user: 'selin', height: 1500, steps: tab(called('users.st.disabled', '')) },
  { name: 'users-companies', path, user: 'selin', height: 1500, steps: tab(called('usr.k_co', '')) },
  { name: 'users-roles', path, user: 'selin', height: 1500, steps: tab(called('usr.t_roles', '')) },
  { name: 'users-new', path, user: 'selin', height: 2000, steps: press(called('users.add'), called('usr.pw_gen')) },
  {
    name: 'users-edit',
    path,
    user: 'selin',
    height: 3600,
    steps: press(/^TAVIK DE/, /^Ingrid/, called('deputy.title', '')),
  },
  { name: 'users-locked', path, user: 'friederike', height: 1600, steps: press(/^Selin/) },
  {
    name: 'users-approve',
    path,
    user: 'selin',
    height: 1500,
    steps: tab(called('users.st.pending', ''), called('users.approve')),
  },
  {
    name: 'users-password',
    path,
    user: 'selin',
    height: 900,
    steps: press(/^TAVIK DE/, /^Markus/, called('users.reset_pw')),
  },
  {
    name: 'users-role',
    path,
    user: 'selin',
    height: 1500,
    steps: tab(called('usr.t_roles', ''), called('usr.role_edit', ': Proj')),
  },
  {
    name: 'users-role-new',
    path,
    user: 'selin',
    height: 1500,
    steps: tab(called('usr.t_roles', ''), called('usr.role_new')),
  },
  {
    name: 'users-partner',
    path,
    user: 'selin',
    height: 1500,
    steps: tab(called('usr.k_co', ''), called('common.edit', ': Donau')),
  },
];
