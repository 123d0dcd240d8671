import type { Picture } from '../../../../e2e/picture';

const path = '/quality?pid=7';
const common = { user: 'ingrid' };

export const pictures: Picture[] = [
  { ...common, name: 'desk', record: /^BT-\d+/, path },
  { ...common, name: 'desk-own', path: `${path}&tab=mine` },
  { ...common, name: 'desk-reports', path: `${path}&tab=rep` },
  { ...common, name: 'desk-ncrs', path: `${path}&tab=ncr`, height: 2300 },
  { ...common, name: 'desk-plan', path: `${path}&tab=itp`, height: 2300 },
  { ...common, name: 'desk-rates', path: `${path}&tab=rates`, height: 2300 },
  { name: 'desk-plain', path: '/quality?pid=15', user: 'selin' },
];
