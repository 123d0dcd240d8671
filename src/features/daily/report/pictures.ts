import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/daily?pid=7&hash=/hafta';

async function openReport(page: Page) {
  await page.setViewportSize({ width: 412, height: 2400 });
  await page.getByRole('button', { name: 'PDF' }).click();
}

export const pictures: Picture[] = [{ name: 'daily-report', path, steps: openReport }];
