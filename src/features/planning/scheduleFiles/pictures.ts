import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/schedule?pid=7';

export const pictures: Picture[] = [
  { name: 'schedule', path },
  {
    name: 'schedule-end',
    path,
    steps: page => page.getByText(called('zp.dates_link')).scrollIntoViewIfNeeded(),
  },
  { name: 'schedule-wide', path, width: 900 },
  {
    name: 'schedule-upload',
    path,
    steps: page => page.getByRole('button', { name: called('zp.upload') }).click(),
  },
  { name: 'schedule-none', path: '/schedule?pid=12' },
];
