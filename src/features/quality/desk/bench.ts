import type { Opening } from '../../../../e2e/bench';
import { steelStore } from '../../../../standin/steel/store';

export const bench: Opening[] = [
  {
    name: 'quality desk: thousands of checks due, scroll',
    path: '/quality?pid=7',
    user: 'ingrid',
    until: '[role=tab]',
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    async steps(page) {
      await page.mouse.move(200, 600);
      for (let i = 0; i < 20; i++) {
        await page.mouse.wheel(0, 400);
        await page.waitForTimeout(100);
      }
    },
  },
];
