/*
 * Measures the people page with 3,000 people: search, clear, scroll, open one.
 */
import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { people } from '../../../../standin/people/people';

export const bench: Opening[] = [
  {
    name: 'worker pool: search, scroll, open one of 3,000',
    path: '/people',
    user: 'markus',
    until: 'text=TAVIK TR',
    prepare({ state }) {
      const all = people(state);
      // Copied because the loop adds to the list itself: picking from the growing list would copy
      // copies, with two numbers in a name.
      const sample = [...all];
      // Numbers start at 1000, so each added name ends in the four digits that the click below
      // looks for.
      for (let id = 1000; all.length < 3000; id++) {
        const like = sample[id % sample.length];
        if (like) all.push({ ...like, person_id: id, worker_id: `w${id}`, name: `${like.name} ${id}` });
      }
    },
    async steps(page) {
      const search = page.locator('input').first();
      await search.pressSequentially('sahin', { delay: 200 });
      await search.fill('');
      await scroll(page);
      // Found by CSS: a look for roles among thousands of elements would be the longest task of all.
      await page.locator('[role=link]', { hasText: /\d{4}/ }).nth(3).click();
      await page.locator('textarea').waitFor();
    },
  },
];
