import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press } from '../../../e2e/steps';

export const pictures: Picture[] = [
  { name: 'notices', record: /^BA-\d+/, path: '/behinderung?pid=7' },
  { name: 'notices-one', path: '/behinderung?pid=7', height: 4200, steps: page => press(page, /^BA-04/) },
  {
    name: 'notices-old-text',
    path: '/behinderung?pid=7&hash=hind/4',
    async steps(page) {
      const save = page.getByRole('button', { name: called('common.save') });
      await page.getByLabel(called('eg.f.desc_l')).fill('Die Fläche für den Kran war belegt.');
      await save.click();
      await page.getByRole('button', { name: /^BA-04/ }).click();
      await page.getByLabel(called('eg.f.desc', ' \\*$')).fill('Kranstellfläche seit 07:30 Uhr belegt, Montage steht');
      await save.click();
      await page.getByText(called('Müşteri eski metni okur')).waitFor();
    },
  },
  { name: 'hindrances-own', path: '/engel?pid=7&new=1&area=site' },
  { name: 'hindrances-list', path: '/engel?pid=7', entry: called('hi.new') },
  { name: 'change-orders', record: /^TCN-\d/, path: '/nachtrag?pid=7' },
  {
    name: 'change-orders-one',
    path: '/nachtrag?pid=7',
    user: 'selin',
    height: 4200,
    steps: page => press(page, /^NT-05/),
  },
  { name: 'change-orders-status', path: '/nachtrag?pid=7', height: 4200, steps: page => press(page, /^NT-001/) },
];
