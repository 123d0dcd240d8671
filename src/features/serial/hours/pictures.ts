import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'series-targets', path: '/serial?id=31&v=hours', user: 'markus', height: 1900 },
  {
    name: 'series-targets-months',
    path: '/serial?id=31&v=hours',
    user: 'markus',
    height: 1900,
    steps: page => page.getByRole('button', { name: called('p5.ser.monthly') }).click(),
  },
  { name: 'series-targets-new', path: '/serial?id=33&v=hours', user: 'selin', height: 1900 },
];
