import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/puantaj?pid=7&area=site';

async function show(page: Page, view: RegExp) {
  await press(page, called('hg.pj_view', ':'));
  await page.getByRole('radio', { name: view }).click();
}

const WEEK = called('hg.pj_week');
const MONTH = called('hg.month');

/** The day before, where hours stand. */
async function back(page: Page) {
  await press(page, called('hg.prev'));
}

async function scroll(page: Page, by: number) {
  await page.mouse.move(250, 600);
  await page.mouse.wheel(0, by);
}

const cell = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name} \\d`) });

/** An approved day: its approver is asked why. */
async function changeApproved(page: Page) {
  await show(page, MONTH);
  await back(page);
  await cell(page, 'Radu Ionescu').nth(6).click();
  await page.keyboard.type('4');
  await page.keyboard.press('Enter');
}

export const pictures: Picture[] = [
  { name: 'puantaj', path, steps: back },
  { name: 'puantaj-foreman', path, user: 'emre', entry: called('hg.pj_all8'), steps: back },
  {
    name: 'puantaj-typing',
    path,
    user: 'emre',
    async steps(page) {
      await cell(page, 'Radu Ionescu').click();
      await page.keyboard.type('7,25');
      await page.keyboard.press('Enter');
      await page.keyboard.type('17');
      await page.keyboard.press('Enter');
    },
  },
  {
    name: 'puantaj-day',
    path,
    async steps(page) {
      await back(page);
      await scroll(page, 1100);
    },
  },
  {
    name: 'puantaj-day-end',
    path,
    async steps(page) {
      await back(page);
      await scroll(page, 9999);
    },
  },
  { name: 'puantaj-week', path, steps: page => show(page, WEEK) },
  {
    name: 'puantaj-month',
    path,
    async steps(page) {
      await show(page, MONTH);
      await back(page);
      await scroll(page, 500);
      await cell(page, 'Radu Ionescu').nth(3).click();
    },
  },
  {
    name: 'puantaj-legend',
    path: '/puantaj?pid=12&area=shop&ay=1',
    steps: page => press(page, called('Açıklama')),
  },
  {
    name: 'puantaj-assign',
    path,
    async steps(page) {
      await back(page);
      await press(page, called('hg.pj_add_p'));
    },
  },
  { name: 'puantaj-reason', path, steps: changeApproved },
  {
    name: 'puantaj-declined',
    path,
    async steps(page) {
      await changeApproved(page);
      await page.getByRole('button', { name: called('Kapat') }).click();
    },
  },
  {
    name: 'puantaj-offline',
    path,
    async steps(page) {
      await show(page, WEEK);
      await page.route('**/api/daily.php**', route => route.abort());
      await cell(page, 'Radu Ionescu').nth(2).click();
      await page.keyboard.type('6,5');
      await page.keyboard.press('Enter');
    },
  },
  { name: 'puantaj-reader', path, user: 'friederike', steps: page => show(page, WEEK) },
];
