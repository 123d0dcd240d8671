import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press } from '../../../e2e/steps';

export const pictures: Picture[] = [
  { name: 'customers', record: /^Boğaziçi/, path: '/customers', user: 'selin' },
  { name: 'customers-projects', path: '/customers?tab=sum', user: 'selin', height: 1700 },
  { name: 'customers-one', path: '/customers?id=1', user: 'selin', height: 1700 },
  { name: 'customers-read', path: '/customers?id=1', user: 'emre', height: 1700 },
  { name: 'customers-new', path: '/customers', user: 'selin', steps: page => press(page, called('cu.new')) },
  {
    name: 'customers-contact',
    path: '/customers?id=1',
    user: 'selin',
    steps: page => press(page, /^Dipl.-Ing. Katharina/),
  },
];
