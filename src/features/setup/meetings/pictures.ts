import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'setupkickoff', path: '/setupkickoff?pid=7' },
  { name: 'setupkickoff-new', path: '/setupkickoff?pid=15', user: 'selin' },
  { name: 'setupweekly', path: '/setupweekly?pid=7' },
  { name: 'setupweekly-readonly', path: '/setupweekly?pid=7', user: 'emre' },
];
