import type { Page } from 'playwright-core';
import type { Picture } from '../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 3600 });
const press = (name: RegExp) => (page: Page) => page.getByRole('button', { name }).first().click();

const path = '/bautagebuch?pid=7';

export const pictures: Picture[] = [
  { name: 'diary', path, user: 'emre' },
  { name: 'diary-whole', path, user: 'emre', steps: tall },
  {
    name: 'diary-day',
    path,
    user: 'emre',
    async steps(page) {
      await tall(page);
      await press(/^(Mi|Çar|Wed) .*(Pers|kişi|people)/)(page);
    },
  },
  { name: 'diary-weather', path, user: 'emre', steps: press(/^(Von Hand eintragen|Elle gir|Enter by hand)$/) },
  {
    name: 'diary-hindrance',
    path,
    user: 'emre',
    steps: press(/^(Behinderung melden|Engel bildir|Report a hindrance)$/),
  },
  { name: 'diary-photos', path, user: 'emre', steps: press(/^(Fotos hinzufügen|Fotoğraf ekle|Add photos)$/) },
];
