import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'certs', record: /^Tobias Grünwald/, path: '/certs?pid=7', height: 2000 },
  { name: 'certs-all', record: 'Hasan Yıldırım', path: '/certs' },
  { name: 'certs-due', path: '/certs?f=due', height: 2000 },
  {
    name: 'certs-person',
    path: '/certs',
    steps: page =>
      page
        .getByRole('button', { name: called('cr.edit') })
        .first()
        .click(),
  },
  {
    name: 'certs-form',
    path: '/certs',
    async steps(page) {
      await page
        .getByRole('button', { name: called('cr.edit') })
        .nth(1)
        .click();
      await page.getByRole('button', { name: called('cr.add') }).click();
    },
  },
  {
    name: 'certs-request',
    path: '/certs?pid=7',
    steps: page =>
      page
        .getByRole('button', { name: called('cg.request') })
        .nth(1)
        .click(),
  },
  {
    name: 'certs-action',
    path: '/certaudit',
    steps: page =>
      page
        .getByRole('button', { name: called('cg.action') })
        .first()
        .click(),
  },
  { name: 'certs-audit', path: '/certaudit', height: 2000 },
  { name: 'certs-paper', path: '/certaudit', steps: page => page.getByRole('button', { name: 'PDF' }).click() },
];
