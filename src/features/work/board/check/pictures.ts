import type { Page } from 'playwright-core';
import type { Picture } from '../../../../../e2e/picture';

/** PF-14, whose eighth piece is a sample. */
const common = { path: '/awform?pid=7&part=p%3Ap421', user: 'ingrid' };

const press = (page: Page, name: RegExp, place = 0) => page.getByRole('button', { name }).nth(place).click();

async function openWeld(page: Page) {
  await press(page, /^(Naht|Kaynak|Weld)\s· (eintragen|gir|enter)$/, 6);
  await press(page, /^(Alles in Ordnung|Hepsi uygun|All OK)$/);
  await press(page, /^(Nötig|Gerekiyor|Needed)$/);
}

async function openPaint(page: Page) {
  await press(page, /^(Beschichtung|Boya|Coating)\s· (eintragen|gir|enter)$/, 6);
  await press(page, /^(Beanstandet|Ret|Rejected)$/, 1);
  await press(page, /^(Schicht hinzufügen|Kat ekle|Add a coat)$/);
  const typed = ['PUR-Deckschicht RAL 7016 seidenmatt', '100', '12', '79,5', '124', ''];
  for (const [i, text] of typed.entries()) await page.getByRole('textbox').nth(i).fill(text);
}

/** The sheet shows from its first line to its last. */
const whole = (open: (page: Page) => Promise<void>) => async (page: Page) => {
  await open(page);
  await page.setViewportSize({ width: 412, height: 2000 });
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
      await press(page, /^(Beschichtung|Boya|Coating)\s· (In Ordnung|Uygun|OK)/);
    },
  },
];
