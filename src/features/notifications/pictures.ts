import type { Picture } from '../../../e2e/picture';

export const pictures: Picture[] = [
  {
    name: 'notifications',
    path: '/notifications',
    height: 1900,
  },
];
