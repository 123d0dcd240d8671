import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { onLargeSteel } from '../../../../e2e/largeSteel';
import { scroll } from '../../../../e2e/scroll';

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

async function look(page: Page) {
  const search = page.getByRole('textbox').first();
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await scroll(page);
}

async function openSelected(page: Page) {
  await scroll(page);
  await page.getByRole('checkbox').nth(20).click();
  await press(page, 'Düzenle');
}

async function assign(page: Page) {
  await press(page, 'Tür ata');
  await press(page, 'Tamam');
}

const opening = onLargeSteel('material', { path: '/material?pid=7', until: '[role=checkbox]' });

export const bench: Opening[] = [
  opening('search and scroll', look),
  { ...opening('assign a type', assign), lead: openSelected },
];
