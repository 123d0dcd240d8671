import type { Page } from 'playwright-core';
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
  { name: 'users-old', path, user: 'selin', steps: tall(1000, /^Alte Rolle/) },
  { name: 'users-waiting', path, user: 'selin', steps: tab(/^Wartend/) },
  { name: 'users-waiting-read', path, user: 'friederike', steps: tab(/^Wartend/) },
  { name: 'users-disabled', path, user: 'selin', steps: tab(/^Gesperrt/) },
  { name: 'users-companies', path, user: 'selin', steps: tab(/^Firmen/) },
  { name: 'users-roles', path, user: 'selin', steps: tab(/^Rollen/) },
  { name: 'users-new', path, user: 'selin', steps: tall(2000, 'Benutzer anlegen', 'Passwort erzeugen') },
  { name: 'users-edit', path, user: 'selin', steps: tall(3600, /^TAVIK DE/, /^Ingrid/, /^Abwesenheit und/) },
  { name: 'users-locked', path, user: 'friederike', steps: tall(1600, /^Selin/) },
  { name: 'users-approve', path, user: 'selin', steps: tab(/^Wartend/, 'Freigeben') },
  { name: 'users-password', path, user: 'selin', steps: tall(900, /^TAVIK DE/, /^Markus/, 'Passwort zurücksetzen') },
  { name: 'users-role', path, user: 'selin', steps: tab(/^Rollen/, /^Bearbeiten: Projektleit/) },
  { name: 'users-role-new', path, user: 'selin', steps: tab(/^Rollen/, 'Neue Rolle') },
  { name: 'users-partner', path, user: 'selin', steps: tab(/^Firmen/, /^Bearbeiten: Donau/) },
];
