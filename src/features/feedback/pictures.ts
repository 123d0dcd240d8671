import type { Page } from 'playwright-core';
import type { Picture } from '../../../e2e/picture';

const path = '/feedback';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1500 });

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
  { name: 'inbox-message', path: `${path}?open=6`, user: 'selin', steps: tall },
  { name: 'inbox-refused', path, user: 'markus' },
];
