import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/hourssummary?pid=7';

const press = (page: Page, name: RegExp) => page.getByRole('button', { name }).first().click();

/** The page scrolls inside itself: the window grows until all of it shows. */
async function whole(page: Page) {
  const height = await page.evaluate(() =>
    Math.max(...[...document.querySelectorAll('div')].map(box => box.scrollHeight)),
  );
  await page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: Math.min(height, 6000) });
}

export const pictures: Picture[] = [
  { name: 'hours', path },
  { name: 'hours-whole', path, steps: whole },
  {
    name: 'hours-months',
    path,
    async steps(page) {
      await press(page, /^(Gesamt|Tümü|All)$/);
      await press(page, /^(So entsteht|Plan nasıl|How the plan)/);
      await whole(page);
    },
  },
  { name: 'hours-plain', path: '/hourssummary?pid=15&area=shop', steps: whole },
];
