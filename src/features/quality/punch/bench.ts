import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { punchPoints } from '../../../../standin/quality/punch/points';

const HALL = 7;

export const bench: Opening[] = [
  {
    name: 'punch list: search, scroll, tick off one of 800',
    path: `/restpunkte?pid=${HALL}`,
    user: 'markus',
    until: '[role=checkbox]',
    prepare({ state }) {
      const points = punchPoints(state, HALL);
      const sample = [...points];
      for (let no = sample.length + 1; no <= 800; no++) {
        const like = sample[no % sample.length];
        if (like) points.push({ ...like, key: `punch:${no}`, id: no, no });
      }
    },
    async steps(page) {
      const search = page.locator('input').first();
      await search.pressSequentially('ach', { delay: 200 });
      await search.fill('');
      await scroll(page);
      await page.locator('[role=checkbox]').nth(5).click();
      await page.locator('textarea').first().pressSequentially('fertig', { delay: 100 });
      await page.locator('[aria-label=Bitti]').last().click();
      await page.locator('textarea').waitFor({ state: 'detached' });
    },
  },
];
