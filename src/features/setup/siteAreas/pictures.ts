import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'setupkonum', path: '/setupkonum?pid=7', height: 1700 },
  { name: 'setupkonum-readonly', path: '/setupkonum?pid=7', user: 'emre' },
];
