import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { steelStore } from '../../../../standin/steel/store';

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

async function work(page: Page) {
  const search = page.getByRole('textbox').first();
  await search.pressSequentially('heb', { delay: 200 });
  await search.fill('');
  await scroll(page);
  await page.getByRole('checkbox').nth(20).click();
  await press(page, 'Düzenle');
  await press(page, 'Tür ata');
  await press(page, 'Tamam');
}

export const bench: Opening[] = [
  {
    name: 'material: search, scroll, change one of 20,000',
    path: '/material?pid=7',
    user: 'markus',
    until: '[role=checkbox]',
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    steps: work,
  },
];
