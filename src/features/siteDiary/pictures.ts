import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 3600 });
const press = (name: RegExp) => (page: Page) => page.getByRole('button', { name }).first().click();

const tallAnd = (next: (page: Page) => Promise<void>) => async (page: Page) => {
  await tall(page);
  await next(page);
};

const HINDRANCE = called('dy.hind_add');

const path = '/bautagebuch?pid=7';

export const pictures: Picture[] = [
  { name: 'diary', path, user: 'emre' },
  { name: 'diary-whole', path, user: 'emre', steps: tall },
  {
    name: 'diary-day',
    path,
    user: 'emre',
    steps: tallAnd(press(/^(Mi|Çar|Wed) .*(Pers|kişi|people)/)),
  },
  { name: 'diary-weather', path, user: 'emre', steps: press(called('dy.wx_edit')) },
  {
    name: 'diary-hindrance',
    path,
    user: 'emre',
    steps: press(HINDRANCE),
  },
  // Its client reads Turkish.
  { name: 'diary-letter', path: '/bautagebuch?pid=12', user: 'selin', steps: tallAnd(press(HINDRANCE)) },
  {
    name: 'diary-note',
    path: '/bautagebuch?pid=12',
    user: 'selin',
    steps: tallAnd(page => page.getByPlaceholder(/^(Notiz schreiben|Not yazın|Write a note)/).fill('Kran ist da')),
  },
  { name: 'diary-photos', path, user: 'emre', steps: press(called('dy.photo_add')) },
];
