import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  {
    name: 'cash-plan',
    path: '/budget?pid=7',
    user: 'selin',
    height: 1500,
  },
  {
    name: 'cash-plan-item',
    path: '/budget?pid=7',
    user: 'selin',
    steps: page => page.getByRole('button', { name: /^B-001/ }).click(),
  },
  {
    name: 'cash-plan-paper',
    path: '/budget?pid=7',
    user: 'selin',
    steps: page => page.getByRole('button', { name: 'PDF' }).click(),
  },
];
