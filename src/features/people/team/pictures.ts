import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'team', path: '/team?pid=7' },
  { name: 'team-requirements', path: '/team?pid=7&hash=req' },
  { name: 'team-assign', path: '/team?pid=7&assign=1' },
];
