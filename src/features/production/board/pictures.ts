import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const OVERVIEW = '**/api/overview.php*';

const scrollTo = (text: RegExp) => (page: Page) => page.getByText(text).first().scrollIntoViewIfNeeded();

/** The board again, after the platform has answered something else. */
async function again(page: Page, change: (overview: { kpi: object; curves: object }) => object) {
  await page.route(OVERVIEW, async route => {
    const response = await route.fetch();
    const overview = await response.json();
    await route.fulfill({ response, json: { ...overview, ...change(overview) } });
  });
  await page.reload();
}

export const pictures: Picture[] = [
  { name: 'production', path: '/board?pid=7' },
  { name: 'production-curves', path: '/board?pid=7', steps: scrollTo(/^(STUNDEN|SAAT|HOURS)\s—/) },
  { name: 'production-crews', path: '/board?pid=12', steps: scrollTo(/^(Je Feld|Her hücre|Each cell)/) },
  {
    name: 'production-site-ahead',
    path: '/board?pid=12',
    steps: page => again(page, ({ kpi }) => ({ kpi: { ...kpi, site_ahead: true } })),
  },
  {
    name: 'production-failed',
    path: '/board?pid=7',
    async steps(page) {
      await page.route(OVERVIEW, route => route.abort());
      await page.reload();
    },
  },
];
