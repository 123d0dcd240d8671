import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  {
    name: 'scope',
    path: '/setupscope?pid=7',
    height: 4100,
    async steps(page) {
      await page.getByRole('button', { name: called('kur.edit', ': (Zuschnitt|Kesim|Cutting)') }).click();
      await page.getByRole('button', { name: called('kur.edit', ': (Werkstatt|Atölye|Shop)') }).click();
    },
  },
  {
    name: 'scope-unsaved',
    path: '/setupscope?pid=7',
    async steps(page) {
      await page.getByRole('textbox', { name: called('kur.ty.sp_shop', ' %') }).fill('60');
      await page
        .getByRole('textbox', { name: /(Schweißen|Kaynak|Welding)$/ })
        .first()
        .fill('20');
    },
  },
  {
    name: 'scope-templates',
    path: '/setupscope?pid=7',
    steps: page => page.getByRole('button', { name: called('kur.st.tpl') }).click(),
  },
  {
    name: 'scope-weights',
    path: '/setupscope?pid=12',
    steps: page => page.getByRole('button', { name: called('kur.st.wedit') }).click(),
  },
  { name: 'scope-readonly', path: '/setupscope?pid=7', user: 'emre' },
];
