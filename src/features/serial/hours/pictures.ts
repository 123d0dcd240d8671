import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 });

export const pictures: Picture[] = [
  { name: 'series-targets', path: '/serial?id=31&v=hours', user: 'markus', steps: tall },
  {
    name: 'series-targets-months',
    path: '/serial?id=31&v=hours',
    user: 'markus',
    steps: async page => {
      await tall(page);
      await page.getByRole('button', { name: called('p5.ser.monthly') }).click();
    },
  },
  { name: 'series-targets-new', path: '/serial?id=33&v=hours', user: 'selin', steps: tall },
];
