import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page, height = 4200) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });

const apply = (page: Page) => page.getByRole('button', { name: /^(Übernehmen|Uygula|Apply)$/ }).click();

export const pictures: Picture[] = [
  {
    name: 'inclusion',
    path: '/setupkapsam?pid=7',
    async steps(page) {
      await tall(page);
      await page.getByRole('button', { name: /^(Beschichtung|Kaplama|Coating): 12/ }).click();
      await apply(page);
      await page.getByRole('button', { name: /^(Rückgängig machen|Geri al|Undo)$/ }).waitFor();
      await page.getByRole('checkbox').nth(2).click();
      await page.getByRole('checkbox').nth(3).click();
    },
  },
  {
    name: 'inclusion-group',
    path: '/setupkapsam?pid=7',
    steps: page => page.getByRole('button', { name: /^(Montage|Montaj|Erection): 13/ }).click(),
  },
  {
    name: 'inclusion-chosen',
    path: '/setupkapsam?pid=7',
    async steps(page) {
      await page.getByRole('button', { name: /^(Gefundene auswählen|Bulunanları seç|Choose those found)$/ }).click();
      await page.getByRole('button', { name: /^(Leistungen der Auswahl|Seçilenlerin|Work on)/ }).click();
      await page
        .getByRole('button', { name: /^(Entfällt|Hariç|Left out)$/ })
        .nth(1)
        .click();
      await page
        .getByRole('button', { name: /^(Enthalten|Dahil|Included)$/ })
        .nth(2)
        .click();
    },
  },
  { name: 'inclusion-readonly', path: '/setupkapsam?pid=7', user: 'emre', steps: page => tall(page, 3700) },
];
