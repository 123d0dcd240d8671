import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press } from '../../../e2e/steps';

const at = (hash: string) => `/meetings?pid=7&hash=${encodeURIComponent(hash)}`;

export const pictures: Picture[] = [
  { name: 'meetings', record: /^A-\d+/, path: '/meetings?pid=7', height: 2600 },
  { name: 'meetings-own', path: '/meetings?pid=7', user: 'okan', height: 2600 },
  { name: 'meetings-list', record: /^B-\d+/, path: at('toplantilar'), height: 1400 },
  { name: 'meetings-open', path: at('m5'), height: 4200, entry: called('meet.add', ': ') },
  { name: 'meetings-closed', path: at('m4'), height: 3000 },
  { name: 'meetings-risk', path: at('m6'), height: 2400 },
  { name: 'meetings-pinned', path: at('sabit'), height: 1400 },
  { name: 'meetings-topics', path: at('basliklar'), height: 1200 },
  {
    name: 'meetings-new',
    path: at('toplantilar'),
    height: 1400,
    steps: page => press(page, called('meet.new')),
  },
  {
    name: 'meetings-add',
    path: '/meetings?pid=7',
    height: 1400,
    steps: page => press(page, called('meet.add_action')),
  },
  {
    name: 'meetings-note',
    path: at('sabit'),
    height: 1200,
    steps: page => press(page, called('meet.pin_add')),
  },
];
