import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import { steelStore } from '../../../../standin/steel/store';

const o = (name: string, steps?: Opening['steps'], lead?: Opening['lead']): Opening => ({
    name: `stages zz: ${name}`,
    path: '/projectstages?pid=7&tab=parts&f=2',
    user: 'markus',
    until: '[role=checkbox]',
    prepare({ state }) {
      state.steel = steelStore(20_000);
    },
    steps, lead });
export const bench: Opening[] = [
  o('open'),
  o('search', async page => {
      const search = page.locator('input').first();
      await search.pressSequentially('achse 5', { delay: 200 });
      await search.fill('');
      await page.waitForTimeout(500);
  }),
  o('select all', async page => { await page.locator('[aria-label^="Hepsini seç"]').click(); await page.waitForTimeout(500); }),
  o('scroll', scroll),
  o('tick', async page => { await page.locator('[role=checkbox]').nth(5).click(); await page.waitForTimeout(500); }),
  o('assign', async page => { 
      await page.locator('[aria-label="Aşamaya al"]').click();
      await page.getByText('Değişen bir şey yok.').waitFor();
   }, page => page.locator('[aria-label^="Hepsini seç"]').click()),
];
