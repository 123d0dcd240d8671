import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (height: number) => (page: Page) =>
  page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });

const press = (name: string) => (page: Page) => page.getByRole('button', { name }).first().click();

export const pictures: Picture[] = [
  { name: 'series-costs', path: '/serial?id=31&v=cost', user: 'selin', steps: tall(4300) },
  { name: 'series-costs-other', path: '/serial?id=32&v=cost', user: 'selin', steps: tall(3600) },
  { name: 'series-costs-closed', path: '/serial?id=33&v=cost', user: 'selin', steps: tall(2600) },
  {
    name: 'series-costs-months',
    path: '/serial?id=31&v=cost',
    user: 'selin',
    steps: async page => {
      await tall(4600)(page);
      await press('Monat')(page);
      await press('GP-1100 Gel')(page);
    },
  },
];
