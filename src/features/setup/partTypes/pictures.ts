import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  {
    name: 'parttypes',
    path: '/setuptypes?pid=7',
    height: 2300,
    steps: page =>
      page
        .getByRole('button', { name: called('kur.edit', ': ') })
        .nth(1)
        .click(),
  },
  {
    name: 'parttypes-colour',
    path: '/setuptypes?pid=7',
    async steps(page) {
      await page
        .getByRole('button', { name: called('kur.edit', ': ') })
        .nth(1)
        .click();
      await page.getByRole('button', { name: called('kur.ty.color') }).click();
    },
  },
  {
    name: 'parttypes-new',
    path: '/setuptypes?pid=7',
    steps: page => page.getByRole('button', { name: called('kur.ty.add') }).click(),
  },
  {
    name: 'parttypes-plain',
    path: '/setuptypes?pid=15',
    user: 'selin',
    height: 2300,
    steps: page => page.getByRole('button', { name: /^(Fehlende|Eksik hızları|Suggest)/ }).click(),
  },
];
