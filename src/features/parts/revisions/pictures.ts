import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'partrev', path: '/partrev?pid=7' },
  { name: 'partrev-open', path: '/partrev?pid=7&open=2' },
];
