import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page, height: number) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });

export const pictures: Picture[] = [
  { name: 'tasks', record: /^A-\d+/, path: '/tasks', steps: page => tall(page, 1800) },
  {
    name: 'tasks-open',
    path: '/tasks',
    async steps(page) {
      await tall(page, 2600);
      await page
        .getByText(/Montagefolge/)
        .first()
        .click();
    },
  },
  {
    name: 'tasks-own',
    path: '/tasks',
    user: 'emre',
    steps: page =>
      page
        .getByText(/Vinç için/)
        .first()
        .click(),
  },
];
