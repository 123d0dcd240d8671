import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/shipping?pid=7';

export const pictures: Picture[] = [
  { name: 'shipping', record: 'SP-001', entry: called('shp.packs'), path },
  { name: 'shipping-tall', path, height: 3600 },
  { name: 'shipping-plain', path: '/shipping?pid=15', user: 'selin', height: 3600 },
  {
    name: 'shipping-truck',
    path,
    steps: page =>
      page
        .getByText('SP-001')
        .first()
        .evaluate(title => title.scrollIntoView()),
  },
  {
    name: 'shipping-products',
    path,
    async steps(page) {
      for (const product of [/^GP-1100/, /^DB-40/]) await page.getByRole('checkbox', { name: product }).click();
      await page
        .getByText(/^\+ GP-1100/)
        .last()
        .scrollIntoViewIfNeeded();
    },
  },
  { name: 'shipping-made', path, steps: page => press(page, called('p5.ship.newpk')) },
  {
    name: 'shipping-find',
    path,
    steps: page => page.getByRole('textbox').first().fill('pf-1'),
  },
  { name: 'shipping-plan', path, steps: page => press(page, called('shp.new')) },
  {
    name: 'shipping-add',
    path,
    async steps(page) {
      await press(page, called('shp.add_parts'));
      await page
        .getByRole('dialog')
        .getByRole('button', { name: called('shp.tab_wait', '') })
        .click();
      for (const place of [0, 1]) await page.getByRole('dialog').getByRole('checkbox').nth(place).click();
    },
  },
  {
    name: 'shipping-assign',
    path,
    steps: page => press(page, called('shp.move')),
  },
];
