import { readFile } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { type Entry, fillIn } from './testing/fillIn';

const path = '/progress?pid=7';

const scrollTo = (title: RegExp) => (page: Page) =>
  page
    .getByText(title)
    .first()
    .evaluate(heading => heading.scrollIntoView());

const button = (page: Page, name: RegExp) => page.getByRole('button', { name });

/** Downloads the form and uploads it filled in. */
const upload = (entries: Entry[]) => async (page: Page) => {
  const [form] = await Promise.all([
    page.waitForEvent('download'),
    button(page, /formular herunter|Excel'ini indir|Download tracking/).click(),
  ]);
  const buffer = Buffer.from(await fillIn(await readFile(await form.path()), entries));
  await button(page, called('common.ok')).click();
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    button(page, /Excel hochladen|Excel'i yükle|Upload filled/).click(),
  ]);
  await chooser.setFiles({ name: form.suggestedFilename(), mimeType: '', buffer });
  await scrollTo(called('Geri Yükleme Önizlemesi'))(page);
};

const FILLED_IN: Entry[] = [
  ['group:g39', 'sip', 100],
  ['group:g41', 'sip', '15.12.2026'],
  ['group:g42', 'kes_tes', 0.5],
  ['group:g42', 'kap_kum', '37,5'],
  ['pos:p560', 'mon_kal', 'x'],
];
const TAKEN_BACK: Entry[] = [
  ['group:g1', 'kay_ana', '-'],
  ['group:g2', 'kay_ana', 80],
  ['group:g44', 'kes_tes', '31.02.2027'],
  // Somebody has cleared a heading.
  ['Kimlik', 'cat', ''],
  ['pos:p560', 'kes_tes', 20],
];

export const pictures: Picture[] = [
  { name: 'progress', path },
  { name: 'progress-excel', path, steps: scrollTo(/^(MIT EXCEL|EXCEL İLE|WORK WITH)/) },
  { name: 'progress-reports', path, steps: scrollTo(/^PDF(-BERICHTE| RAPORLAMA| REPORTS)/) },
  {
    name: 'progress-failed',
    path,
    steps: async page => {
      await page.request.post('/_standin/fault', { data: { path: '/api.php?action=steel_get_all', fault: 'broken' } });
      await page.reload();
    },
  },
  { name: 'progress-untouched', path, steps: upload([]) },
  { name: 'progress-preview', path, steps: upload([...FILLED_IN, ...TAKEN_BACK]) },
  {
    name: 'progress-reason',
    path,
    steps: async page => {
      await upload(TAKEN_BACK)(page);
      await button(page, called('Aktar')).click();
    },
  },
  {
    name: 'progress-half-done',
    path,
    steps: async page => {
      await upload(FILLED_IN)(page);
      const data = { path: '/api.php?action=steel_save_group', fault: 'broken' };
      await page.request.post('/_standin/fault', { data });
      await button(page, called('Aktar')).click();
    },
  },
];
