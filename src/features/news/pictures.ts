import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'news', path: '/news', user: 'selin' },
  { name: 'news-item', path: '/news?id=41', user: 'selin' },
  {
    name: 'news-write',
    path: '/news',
    user: 'selin',
    height: 1500,
    steps: page => page.getByRole('button', { name: called('news.write') }).click(),
  },
];
