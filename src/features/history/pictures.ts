import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press } from '../../../e2e/steps';

const path = '/history?pid=7';

export const pictures: Picture[] = [
  { name: 'history', record: 'Okan Şimşek', path },
  { name: 'history-all', path: '/history', user: 'selin' },
  { name: 'history-unfolded', path: `${path}&m=setup&q=Regensburg`, steps: page => press(page, /^Selin/) },
  {
    name: 'history-end',
    path,
    steps: page => page.getByRole('button', { name: called('hist.more') }).scrollIntoViewIfNeeded(),
  },
  { name: 'history-none', path: `${path}&q=xyz` },
  { name: 'history-paper', path, steps: page => press(page, /PDF/) },
];
