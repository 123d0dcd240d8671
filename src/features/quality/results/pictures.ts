import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

export const pictures: Picture[] = [
  {
    name: 'inspections-do-part',
    path: '/inspections?pid=7',
    user: 'ingrid',
    height: 1900,
    async steps(page) {
      await press(page, called('in.do'));
      await page.getByLabel(called('in.qx_value', '')).first().fill('900');
      await press(page, called('in.nok'), 1);
    },
  },
  {
    name: 'inspections-do-area',
    path: '/inspections',
    user: 'ayse',
    height: 2400,
    async steps(page) {
      await press(page, called('in.do'));
      await press(page, called('in.qx_allok'));
      await press(page, called('in.nok'), 1);
    },
  },
];
