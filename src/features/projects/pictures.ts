import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/projects';

const press = (page: Page, name: RegExp, role: 'button' | 'tab' = 'button') =>
  page.getByRole(role, { name }).first().click();

const tab = (name: RegExp) => (page: Page) => press(page, name, 'tab');

const NEW = /Neues Projekt|Yeni proje|New project/;
const EDIT = /Bearbeiten|Düzenle|Edit/;
const TRASH = /Papierkorb|Çöp|[Rr]ecycle/;

async function complete(page: Page, place: number) {
  await page.getByRole('button', { name: EDIT }).nth(place).click();
  await press(page, called('Aşama (proje)', ': '));
  await page.getByRole('radio', { name: /Abgeschlossen|Tamamlandı|Completed/ }).click();
}

export const pictures: Picture[] = [
  { name: 'projects', path },
  { name: 'projects-worker', path, user: 'mehmet' },
  { name: 'projects-done', path, user: 'selin', steps: tab(/Abgeschlossen|Tamamlanan|Completed/) },
  { name: 'projects-archive', path, user: 'selin', steps: tab(/Archiv|Arşiv/) },
  { name: 'projects-serial', path, steps: tab(/Serie|Seri/) },
  { name: 'projects-trash', path, user: 'selin', steps: tab(TRASH) },
  { name: 'projects-new', path, steps: page => press(page, NEW) },
  { name: 'projects-edit', path, steps: page => press(page, EDIT) },
  { name: 'projects-complete', path, steps: page => complete(page, 1) },
  {
    name: 'projects-held',
    path,
    steps: async page => {
      await complete(page, 0);
      await press(page, /Speichern|Kaydet|Save/);
    },
  },
  {
    name: 'projects-delete',
    path,
    steps: page => press(page, /Löschen \(|Sil \(|Delete \(/),
  },
  {
    name: 'projects-purge',
    path,
    user: 'selin',
    steps: async page => {
      await tab(TRASH)(page);
      await press(page, /Endgültig|Kalıcı|permanently/);
    },
  },
  {
    name: 'projects-failed',
    path,
    steps: async page => {
      await page.request.post('/_standin/fault', { data: { path: '/api/home.php', fault: 'broken' } });
      await page.reload();
    },
  },
];
