import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const step = (name: string, height: number, user?: string): Picture => ({
  name: `setuplegacy-${name}${user ? '-readonly' : ''}`,
  path: `/setuplegacy?pid=7&step=${name}`,
  user,
  height,
  steps: page => press(page, called('kur.open')),
});

export const pictures: Picture[] = [
  { name: 'setuplegacy', path: '/setuplegacy?pid=15&step=questions', user: 'selin' },
  step('questions', 1400),
  step('certs', 1500),
  step('certs', 900, 'emre'),
  step('manpower', 900),
  step('client', 2300),
];
