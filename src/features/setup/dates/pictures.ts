import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'setupdates', path: '/setupdates?pid=7', height: 1700 },
  { name: 'setupdates-readonly', path: '/setupdates?pid=7', user: 'emre' },
];
