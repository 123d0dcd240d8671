import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { steelStore } from '../../../../standin/steel/store';

export const bench: Opening[] = [
  {
    name: 'stages: search, choose, scroll, assign of 20,000 positions',
    path: '/projectstages?pid=7&tab=parts&f=2',
    user: 'markus',
    until: '[role=checkbox]',
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    async steps(page) {
      const search = page.locator('input').first();
      await search.pressSequentially('achse 5', { delay: 200 });
      await search.fill('');
      await page.locator('[aria-label^="Hepsini seç"]').click();
      await scroll(page);
      await page.locator('[role=checkbox]').nth(5).click();
      await page.locator('[aria-label="Aşamaya al"]').click();
      await page.getByText('Değişen bir şey yok.').waitFor();
    },
  },
];
