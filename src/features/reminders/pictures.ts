import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'reminders', record: /^Wochenbericht an/, path: '/reminders', height: 1500 },
  { name: 'reminders-project', record: /^Wochenbericht an|^Kranprüf/, path: '/reminders?pid=7', height: 1500 },
  { name: 'reminders-detail', path: '/reminders?pid=7&id=r2', height: 1500 },
  {
    name: 'reminders-new',
    path: '/reminders?pid=7',
    height: 1500,
    steps: page => page.getByRole('button', { name: called('rem.new') }).click(),
  },
];
