import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/worklog?pid=7';

export const pictures: Picture[] = [
  { name: 'worklog', path },
  { name: 'worklog-end', path, steps: page => press(page, called('hg.wl_next')) },
  {
    name: 'worklog-none',
    path,
    async steps(page) {
      await press(page, called('hg.wl_from', ':'));
      await press(page, called('Bugün'));
      await press(page, called('hg.wl_by', ':'));
      await page.getByRole('radio').last().click();
    },
  },
];
