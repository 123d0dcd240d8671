import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/users';

const tall =
  (height: number, ...names: (string | RegExp)[]) =>
  async (page: Page) => {
    await page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });
    for (const name of names) await page.getByRole('button', { name }).last().click();
  };

const tab =
  (name: RegExp, ...then: (string | RegExp)[]) =>
  async (page: Page) => {
    await page.getByRole('tab', { name }).click();
    await tall(1500, ...then)(page);
  };

export const pictures: Picture[] = [
  { name: 'users', record: 'Selin Aydın', path, user: 'selin', steps: tall(1800) },
  { name: 'users-company', path, user: 'selin', steps: tall(1800, /^TAVIK DE/) },
  { name: 'users-read', path, user: 'ingrid' },
  { name: 'users-old', path, user: 'selin', steps: tall(1000, called('usr.k_legacy', '')) },
  { name: 'users-waiting', path, user: 'selin', steps: tab(called('users.st.pending', '')) },
  { name: 'users-waiting-read', path, user: 'friederike', steps: tab(called('users.st.pending', '')) },
  { name: 'users-disabled', path, user: 'selin', steps: tab(called('users.st.disabled', '')) },
  { name: 'users-companies', path, user: 'selin', steps: tab(called('usr.k_co', '')) },
  { name: 'users-roles', path, user: 'selin', steps: tab(called('usr.t_roles', '')) },
  { name: 'users-new', path, user: 'selin', steps: tall(2000, called('users.add'), called('usr.pw_gen')) },
  { name: 'users-edit', path, user: 'selin', steps: tall(3600, /^TAVIK DE/, /^Ingrid/, called('deputy.title', '')) },
  { name: 'users-locked', path, user: 'friederike', steps: tall(1600, /^Selin/) },
  { name: 'users-approve', path, user: 'selin', steps: tab(called('users.st.pending', ''), called('users.approve')) },
  { name: 'users-password', path, user: 'selin', steps: tall(900, /^TAVIK DE/, /^Markus/, called('users.reset_pw')) },
  { name: 'users-role', path, user: 'selin', steps: tab(called('usr.t_roles', ''), called('usr.role_edit', ': Proj')) },
  { name: 'users-role-new', path, user: 'selin', steps: tab(called('usr.t_roles', ''), called('usr.role_new')) },
  { name: 'users-partner', path, user: 'selin', steps: tab(called('usr.k_co', ''), called('common.edit', ': Donau')) },
];
