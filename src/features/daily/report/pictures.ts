import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';
import { tall } from '../../../../e2e/steps';

const path = '/daily?pid=7&hash=/hafta';

async function openReport(page: Page) {
  await tall(page, 2400);
  await page.getByRole('button', { name: 'PDF' }).click();
}

export const pictures: Picture[] = [{ name: 'daily-report', path, steps: openReport }];
