import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import type { ItpPlan } from '../records';

/** Both have changed the norm of the first stage. */
async function meetColleague(page: Page) {
  await page.getByLabel(called('in.qx_st_norm')).first().fill('EN 10204, 2.2');
  await page.route('**/api/qual.php?a=itp&*', async route => {
    const plan: ItpPlan = await (await route.fetch()).json();
    const stages = plan.stages.map((stage, i) => (i ? stage : { ...stage, norm: 'EN 10204, 3.2' }));
    await route.fulfill({ json: { ...plan, stages } });
  });
  await page.getByRole('button', { name: called('common.save') }).click();
  await page.getByRole('button', { name: called('Tamam'), exact: true }).click();
}

export const pictures: Picture[] = [
  { name: 'plan', path: '/pruefplan?pid=7', user: 'ingrid', height: 2200 },
  { name: 'plan-newer', path: '/pruefplan?pid=7', user: 'ingrid', steps: meetColleague },
  { name: 'plan-top', path: '/pruefplan?pid=7', user: 'ingrid' },
  { name: 'plan-read', path: '/pruefplan?pid=7', user: 'petra', height: 2200 },
];
