import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/projectsetup?pid=7&step=resp';

export const pictures: Picture[] = [
  { name: 'setuppeople', path, height: 2900 },
  {
    name: 'setuppeople-companies',
    path,
    height: 1500,
    steps: page => press(page, called('kur.edit')),
  },
  {
    name: 'setuppeople-person',
    path,
    steps: page => press(page, /^(Hinzufügen|Ekle|Add): .*(Baustelle|Şantiye|Site)/),
  },
  { name: 'setuppeople-access', path: '/setupaccess?pid=7', height: 2000 },
  {
    name: 'setuppeople-add',
    path: '/setupaccess?pid=7',
    steps: page => press(page, called('kur.acc.add')),
  },
];
