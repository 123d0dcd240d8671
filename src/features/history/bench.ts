import type { Opening } from '../../../e2e/bench';
import { scroll } from '../../../e2e/scroll';
import { changes, changesOf } from '../../../standin/history/changes';

export const bench: Opening[] = [
  {
    name: 'history: scroll and unfold 1,000 changes',
    path: '/history?n=1000',
    user: 'selin',
    until: '[aria-expanded]',
    prepare({ state }) {
      const sample = changesOf(state);
      const all = changes(state);
      while (all.length < 1200)
        all.push({ ...(sample[all.length % sample.length] as (typeof sample)[0]), id: all.length });
    },
    async steps(page) {
      await scroll(page);
      for (const row of [3, 5, 7]) await page.locator('[aria-expanded]').nth(row).click();
      await scroll(page);
    },
  },
];
