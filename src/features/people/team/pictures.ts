import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/team?pid=7';

export const pictures: Picture[] = [
  { name: 'team', record: 'Hasan Yıldırım', path, height: 2000 },
  { name: 'team-site', path, user: 'emre', height: 2000 },
  { name: 'team-member', path, steps: page => press(page, /^(Değiştir|Ändern|Change): /, -1) },
  { name: 'team-requirements', path: `${path}&hash=req`, height: 2000 },
  { name: 'team-requirement-add', path: `${path}&hash=req`, steps: page => press(page, called('tm2.req_add'), -1) },
  {
    name: 'team-request',
    path: `${path}&hash=req`,
    steps: page => press(page, /^(Belge talep|Nachweis anf|Request cert)/, -1),
  },
  { name: 'team-expiring', path: `${path}&hash=exp`, height: 2000 },
  { name: 'team-assign', path: `${path}&assign=1` },
  {
    name: 'team-assign-warned',
    path: `${path}&assign=1`,
    async steps(page) {
      await page.getByRole('checkbox', { name: /Büro|[Oo]f+i/ }).click();
      await page.getByRole('checkbox', { name: /^Emre/ }).click();
      await press(page, called('tm2.assign'), -1);
    },
  },
];
