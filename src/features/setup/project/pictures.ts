import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'setup', path: '/projectsetup?pid=7', height: 1900 },
  { name: 'setup-readonly', path: '/projectsetup?pid=7', user: 'emre' },
  {
    name: 'setup-steps',
    path: '/projectsetup?pid=15',
    user: 'selin',
    height: 1900,
    steps: page => page.getByRole('button', { name: called('kur.steps_all') }).click(),
  },
  {
    name: 'setup-contact',
    path: '/projectsetup?pid=7',
    height: 1900,
    steps: page => page.getByRole('button', { name: /Wiesmüller/ }).click(),
  },
];
