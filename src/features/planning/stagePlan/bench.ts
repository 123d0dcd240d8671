import type { Page } from 'playwright-core';
import { onLargeSteel } from '../../../../e2e/largeSteel';
import { scroll } from '../../../../e2e/scroll';

const press = (page: Page, text: string) => page.locator('[role=button]', { hasText: text }).last().click();

async function assign(page: Page) {
  await page.locator('[aria-label="Parça Ata"]').first().click();
  const boxes = page.locator('[role=checkbox]');
  await boxes.nth(5).click();
  await press(page, 'seç (');
  await press(page, 'Kaydet');
  await boxes.first().waitFor({ state: 'detached' });
}

const opening = onLargeSteel('stage plan', { path: '/stages?pid=7', until: '[aria-label="Parça Ata"]' });

export const bench = [opening('scroll', scroll), opening('assign all', assign)];
