import type { Picture } from '../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'series', path: '/serial', user: 'selin' },
  { name: 'series-new', path: '/serial?new=1', user: 'selin' },
];
