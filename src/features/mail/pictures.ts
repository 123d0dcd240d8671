import type { Picture } from '../../../e2e/picture';

const admin = { path: '/mailpreview', user: 'selin' };

export const pictures: Picture[] = [
  { name: 'mailpreview', ...admin },
  {
    name: 'mailpreview-mail',
    ...admin,
    steps: page => page.locator('iframe').scrollIntoViewIfNeeded(),
  },
  { name: 'mailpreview-cert', path: '/mailpreview?k=cert&lang=en', user: 'selin' },
];
