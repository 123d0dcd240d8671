import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const open = (height: number) => async (page: Page) => {
  await page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });
  await page.getByRole('button', { name: called('kur.open') }).click();
};

const step = (name: string, height: number, user?: string): Picture => ({
  name: `setuplegacy-${name}${user ? '-readonly' : ''}`,
  path: `/setuplegacy?pid=7&step=${name}`,
  user,
  steps: open(height),
});

export const pictures: Picture[] = [
  { name: 'setuplegacy', path: '/setuplegacy?pid=15&step=questions', user: 'selin' },
  step('questions', 1400),
  step('certs', 1500),
  step('certs', 900, 'emre'),
  step('manpower', 900),
  step('client', 2300),
];
