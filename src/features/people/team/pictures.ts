import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/team?pid=7';

const press = (name: RegExp) => (page: Page) => page.getByRole('button', { name }).last().click();
const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2000 });

export const pictures: Picture[] = [
  { name: 'team', record: 'Hasan Yıldırım', path, steps: tall },
  { name: 'team-site', path, user: 'emre', steps: tall },
  { name: 'team-member', path, steps: press(/^(Değiştir|Ändern|Change): /) },
  { name: 'team-requirements', path: `${path}&hash=req`, steps: tall },
  { name: 'team-requirement-add', path: `${path}&hash=req`, steps: press(called('tm2.req_add')) },
  { name: 'team-request', path: `${path}&hash=req`, steps: press(/^(Belge talep|Nachweis anf|Request cert)/) },
  { name: 'team-expiring', path: `${path}&hash=exp`, steps: tall },
  { name: 'team-assign', path: `${path}&assign=1` },
  {
    name: 'team-assign-warned',
    path: `${path}&assign=1`,
    async steps(page) {
      await page.getByRole('checkbox', { name: /Büro|[Oo]f+i/ }).click();
      await page.getByRole('checkbox', { name: /^Emre/ }).click();
      await press(called('tm2.assign'))(page);
    },
  },
];
