import type { Page } from 'playwright-core';
import { called } from '../../../../../e2e/called';
import type { Picture } from '../../../../../e2e/picture';
import { press, tall } from '../../../../../e2e/steps';

/** PF-14, whose eighth piece is a sample. */
const common = { path: '/awform?pid=7&part=p%3Ap421', user: 'ingrid' };

async function openWeld(page: Page) {
  await press(page, called('hg.ck_s.weld', '\\s· (eintragen|gir|enter)$'), 6);
  await press(page, called('hg.r_all_ok'));
  await press(page, called('hg.r_ndt_var'));
}

async function openPaint(page: Page) {
  await press(page, called('hg.ck_s.paint', '\\s· (eintragen|gir|enter)$'), 6);
  await press(page, called('hg.res.ret'), 1);
  await press(page, called('hg.r_dft_add'));
  const typed = ['PUR-Deckschicht RAL 7016 seidenmatt', '100', '12', '79,5', '124', ''];
  for (const [i, text] of typed.entries()) await page.getByRole('textbox').nth(i).fill(text);
}

/** The sheet shows from its first line to its last. */
const whole = (open: (page: Page) => Promise<void>) => async (page: Page) => {
  await open(page);
  await tall(page, 2000);
};

export const pictures: Picture[] = [
  { ...common, name: 'check-weld', steps: openWeld },
  { ...common, name: 'check-weld-whole', steps: whole(openWeld) },
  { ...common, name: 'check-paint-whole', steps: whole(openPaint) },
  {
    ...common,
    name: 'check-read-only',
    user: 'markus',
    async steps(page) {
      await press(page, called('hg.ck_s.paint', '\\s· (In Ordnung|Uygun|OK)'));
    },
  },
];
