/*
 * Names two views of the claim form to be pictured.
 */
import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'claim-rates', path: '/ntform?pid=7' },
  {
    name: 'claim-form',
    path: '/ntform?pid=7&id=nr-1',
    height: 3000,
  },
];
