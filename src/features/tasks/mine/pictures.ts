import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'tasks', record: /^A-\d+/, path: '/tasks', height: 1800 },
  {
    name: 'tasks-open',
    path: '/tasks',
    height: 2600,
    steps: page =>
      page
        .getByText(/Montagefolge/)
        .first()
        .click(),
  },
  {
    name: 'tasks-own',
    path: '/tasks',
    user: 'emre',
    steps: page =>
      page
        .getByText(/Vinç için/)
        .first()
        .click(),
  },
];
