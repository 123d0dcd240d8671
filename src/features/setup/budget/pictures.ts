import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'setupbudget', path: '/setupbudget?pid=7', height: 1700 },
  { name: 'setupbudget-readonly', path: '/setupbudget?pid=7', user: 'emre' },
];
