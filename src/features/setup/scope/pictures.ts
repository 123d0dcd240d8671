import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 4100 });

export const pictures: Picture[] = [
  {
    name: 'scope',
    path: '/setupscope?pid=7',
    async steps(page) {
      await tall(page);
      await page.getByRole('button', { name: /^(Bearbeiten|Düzenle|Edit): (Zuschnitt|Kesim|Cutting)/ }).click();
      await page.getByRole('button', { name: /^(Bearbeiten|Düzenle|Edit): (Werkstatt|Atölye|Workshop)/ }).click();
    },
  },
  {
    name: 'scope-unsaved',
    path: '/setupscope?pid=7',
    async steps(page) {
      await page.getByRole('textbox', { name: /^(Werkstatt|Atölye|Workshop) %/ }).fill('60');
      await page
        .getByRole('textbox', { name: /(Schweißen|Kaynak|Welding)$/ })
        .first()
        .fill('20');
    },
  },
  {
    name: 'scope-templates',
    path: '/setupscope?pid=7',
    steps: page => page.getByRole('button', { name: /^(Vorlage|Şablon|Template)$/ }).click(),
  },
  {
    name: 'scope-weights',
    path: '/setupscope?pid=12',
    steps: page => page.getByRole('button', { name: /^(Anteile eintragen|Payları gir|Enter shares)$/ }).click(),
  },
  { name: 'scope-readonly', path: '/setupscope?pid=7', user: 'emre' },
];
