import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 });

export const pictures: Picture[] = [
  { name: 'inspections-start', path: '/inspections', user: 'ingrid', steps: page => press(page, 'Prüfung starten') },
  { name: 'inspections-part', path: '/inspections', user: 'ingrid', steps: page => press(page, 'Teil prüfen') },
  {
    name: 'inspections-assign',
    path: '/inspections?pid=7',
    user: 'markus',
    async steps(page) {
      await tall(page);
      await press(page, 'Prüfung zuweisen');
      await press(page, 'Alle Gruppen');
      await page
        .getByRole('button', { name: /Entfernen$/ })
        .first()
        .waitFor();
    },
  },
];
