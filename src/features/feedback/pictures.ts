import type { Picture } from '../../../e2e/picture';

const path = '/feedback';

export const pictures: Picture[] = [
  { name: 'inbox', record: 'Puantaj', path, user: 'selin' },
  {
    name: 'inbox-all',
    path,
    user: 'selin',
    steps: page =>
      page
        .getByRole('button', { name: /\b(Alle|Hepsi|All)$/ })
        .first()
        .click(),
  },
  { name: 'inbox-message', path: `${path}?open=6`, user: 'selin', height: 1500 },
  { name: 'inbox-refused', path, user: 'markus' },
];
