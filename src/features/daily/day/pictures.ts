import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';
import { today, workday } from '../../../../standin/days';

const DATE = workday(today(), -1);
const record = (date: string, area = 'site') => `/daily?pid=7&hash=/kayit/${date}/${area}`;
const path = record(DATE);
const DAILY = /\/api\/daily\.php/;

/** The foreman saves a day without signal. */
async function saveOffline(page: Page) {
  await page.getByRole('textbox', { name: called('day.note') }).fill('Kran ab 10 Uhr, dann Regen bis zum Mittag');
  await page.context().route(DAILY, route => route.abort());
  await press(page, called('day.save'), -1);
  await press(page, called('day.save_anyway'), -1);
  await page.getByRole('button', { name: called('Şimdi dene') }).waitFor();
}

export const pictures: Picture[] = [
  { name: 'day', path: record(today(), 'shop') },
  { name: 'day-foreman', path, user: 'emre' },
  { name: 'day-whole', path, user: 'emre', height: 4200 },
  { name: 'day-approved', path: record(workday(DATE, -9)), user: 'emre' },
  { name: 'day-saved-offline', path, user: 'emre', steps: saveOffline },
  {
    name: 'day-opened-offline',
    path,
    user: 'emre',
    steps: async page => {
      await saveOffline(page);
      await page.reload();
    },
  },
  {
    name: 'day-newer',
    path,
    user: 'emre',
    steps: async page => {
      await saveOffline(page);
      await page.context().unroute(DAILY);
      const { request } = page.context();
      const { day } = await (await request.get(`/api/daily.php?a=day&pid=7&date=${DATE}&area=site`)).json();
      const entry = { date: DATE, area: 'site', site: '', sub: '', items: [], alloc: [], work: { w103: 8 }, note: '' };
      await request.post('/api/daily.php?a=save&pid=7', { data: { ...entry, base_saved_at: day.saved_at } });
      await press(page, called('Şimdi dene'), -1);
      await page.getByRole('button', { name: called('Birleştir') }).waitFor();
      await page.getByRole('heading').first().scrollIntoViewIfNeeded();
    },
  },
];
