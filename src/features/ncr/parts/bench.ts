import type { Page } from 'playwright-core';
import type { Opening } from '../../../../e2e/bench';
import { manyParts } from '../../../../standin/ncr/crowd';

const box = (page: Page, place: number) => page.locator('[role=checkbox]').nth(place).click();

const opening = (name: string, path: string, steps?: Opening['steps']): Opening => ({
  name: `non-conformance of 2,000 parts: ${name}`,
  path,
  user: 'ingrid',
  until: '[role=checkbox]',
  prepare: ({ state }) => manyParts(state, 7, 2000),
  steps,
});

const CONTROL = '/ncr?pid=7&ctl=ncr:7-40';

export const bench: Opening[] = [
  opening('open', CONTROL),
  opening('select three', CONTROL, async page => {
    for (const place of [2, 3, 4]) await box(page, place);
  }),
  opening('search', CONTROL, page => page.locator('input').first().pressSequentially('UPE')),
  opening('scroll', CONTROL, async page => {
    await page.mouse.move(200, 600);
    for (let i = 0; i < 10; i++) {
      await page.mouse.wheel(0, 600);
      await page.waitForTimeout(100);
    }
  }),
];
