import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press, tall } from '../../../../e2e/steps';

const path = '/hourssummary?pid=7';

export const pictures: Picture[] = [
  { name: 'hours', path, height: 3000 },
  {
    name: 'hours-all',
    path,
    async steps(page) {
      await press(page, called('hg.hs_all'));
      await press(page, /^(So entsteht|Plan nasıl|How the plan)/);
      await tall(page, 4200);
    },
  },
  {
    name: 'hours-few',
    path: '/hourssummary?pid=12',
    async steps(page) {
      await press(page, called('hg.month'));
      await tall(page, 2000);
    },
  },
  { name: 'hours-shop', path: '/hourssummary?pid=15&area=shop', user: 'selin', height: 2000 },
];
