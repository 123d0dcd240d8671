import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

export const pictures: Picture[] = [
  {
    name: 'inspections-start',
    path: '/inspections',
    user: 'ingrid',
    steps: page => press(page, called('in.start'), -1),
  },
  {
    name: 'inspections-part',
    path: '/inspections',
    user: 'ingrid',
    steps: page => press(page, called('in.qx_start_part'), -1),
  },
  {
    name: 'inspections-assign',
    path: '/inspections?pid=7',
    user: 'markus',
    height: 1900,
    async steps(page) {
      await press(page, called('in.assign'), -1);
      await press(page, called('in.qx_all_groups'), -1);
      await page
        .getByRole('button', { name: /(Entfernen|Kaldır|Remove)$/ })
        .first()
        .waitFor();
    },
  },
];
