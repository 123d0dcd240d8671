import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press } from '../../../e2e/steps';

const HINDRANCE = called('dy.hind_add');

const path = '/bautagebuch?pid=7';

export const pictures: Picture[] = [
  { name: 'diary', path, user: 'emre', entry: called('dy.note') },
  { name: 'diary-whole', path, user: 'emre', height: 3600 },
  {
    name: 'diary-day',
    path,
    user: 'emre',
    height: 3600,
    steps: page => press(page, /^(Mi|Çar|Wed) .*(Pers|kişi|people)/),
  },
  {
    name: 'diary-weather',
    path,
    user: 'emre',
    async steps(page) {
      await press(page, called('dy.wx_h', ''));
      await press(page, called('dy.wx_edit'));
    },
  },
  {
    name: 'diary-hindrance',
    path,
    user: 'emre',
    steps: page => press(page, HINDRANCE),
  },
  // Its client reads Turkish.
  {
    name: 'diary-letter',
    path: '/bautagebuch?pid=12',
    user: 'selin',
    height: 3600,
    steps: page => press(page, HINDRANCE),
  },
  {
    name: 'diary-note',
    path: '/bautagebuch?pid=12',
    user: 'selin',
    height: 3600,
    steps: page => page.getByPlaceholder(/^(Notiz schreiben|Not yazın|Write a note)/).fill('Kran ist da'),
  },
  { name: 'diary-photos', path, user: 'emre', steps: page => press(page, called('dy.photo_add')) },
];
