import type { Page } from 'playwright-core';
import { called } from '../../../../../e2e/called';
import type { Picture } from '../../../../../e2e/picture';

const path = '/awform?pid=7';

async function toRows(page: Page) {
  await page.getByRole('tablist').first().scrollIntoViewIfNeeded();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 500);
}

export const pictures: Picture[] = [
  {
    name: 'steps-selected',
    path,
    async steps(page) {
      await toRows(page);
      for (const place of [2, 3]) await page.getByRole('checkbox').nth(place).click();
    },
  },
  {
    name: 'steps-unanswered',
    path,
    async steps(page) {
      await page.route(/steel_save/, route => route.abort());
      await toRows(page);
      for (const place of [2, 3]) await page.getByRole('checkbox').nth(place).click();
      await page.getByRole('button', { name: /\(2\)$/ }).click();
      await page.getByRole('button', { name: called('hg.ok') }).click();
    },
  },
  {
    name: 'steps-rejected',
    path,
    async steps(page) {
      await page.getByRole('checkbox', { name: called('hg.aw_only_ret') }).click();
      await page.getByRole('checkbox', { name: called('hg.aws_all') }).click();
      await page.getByRole('button', { name: /\(\d+\)$/ }).click();
    },
  },
  {
    name: 'steps-locked',
    path,
    async steps(page) {
      await page.getByRole('textbox').first().fill('GR-4');
      await toRows(page);
    },
  },
  {
    name: 'steps-piece',
    path,
    steps: page => page.getByRole('button', { name: /^PF-17-3/ }).click(),
  },
];
