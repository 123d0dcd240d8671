import type { Page } from 'playwright-core';
import type { Picture } from '../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'login', user: '' },
  { name: 'login-wide', user: '', width: 1280 },
  {
    name: 'login-refused',
    user: '',
    steps: async page => {
      await page.locator('input').first().fill('markus.brandstaetter@tavik-stahlbau.example');
      await page.locator('input').last().fill('x');
      await page.locator('input').last().press('Enter');
      await page.locator('[aria-live=polite]', { hasText: /\w/ }).waitFor();
    },
  },
  { name: 'password', user: 'jonas' },
  {
    name: 'first-run',
    user: 'friederike',
    steps: async page => {
      // Her account knows no theme yet either.
      await page.route('**/api/account.php?a=get', route => route.abort());
      const theme = await page.evaluate(() => localStorage.getItem('tavik_theme'));
      await page.emulateMedia({ colorScheme: theme === 'dark' ? 'dark' : 'light' });
      await page.evaluate(() => localStorage.setItem('tavik_theme', ''));
      await page.reload();
    },
  },
  {
    name: 'no-server',
    steps: async page => {
      await leaveUnsent(page);
      await page.route('**/api/app.php?a=me', route => route.abort());
      await page.reload();
    },
  },
  {
    name: 'old-data',
    path: '/lookahead?pid=7',
    steps: async page => {
      await page.getByRole('tab').first().click();
      await page.route('**/api/**', route => route.abort());
      await page.clock.setFixedTime(Date.now() + 5 * 3_600_000);
      await page.goBack();
    },
  },
  { name: 'unsent', steps: leaveUnsent },
  {
    name: 'unsent-list',
    steps: async page => {
      await leaveUnsent(page);
      await page.locator('[aria-live=polite] [role=button]').first().click();
    },
  },
];

const LOCKED = {
  skipped_lock: ['ST-17 · Qualitätskontrolle abgeschlossen', 'B-204 · Qualitätskontrolle abgeschlossen'],
};

/** Starts the app without a connection for writes: some wait, one was refused and one came back with a notice. */
async function leaveUnsent(page: Page) {
  const ops = Array(3).fill({ path: '/api/feedback.php?a=send', body: {} });
  const item = { uid: 2, pid: 7, at: '2030-05-03T12:07:00Z', key: '', inherit: [], carry: false, res: [], tries: 1 };
  const waiting = { ...item, ops, state: 'pending', error: '', done: 0 };
  const refused = { ...item, ops, state: 'failed', done: 0 };
  const items = [
    { ...waiting, id: 'a', kind: 'daily', label: 'Tagesbericht 03.05.2030 · Montagekolonne Schweißer Halle 3' },
    {
      ...waiting,
      id: 'e',
      kind: 'defect',
      label: 'Fehlteil · ST-17',
      state: 'failed',
      error: 'Bestellung abgelehnt.',
      done: 1,
    },
    { ...waiting, id: 'b', kind: 'photo', label: '4 Fotos zu B-204', done: 1, error: 'Server antwortet nicht.' },
    {
      ...refused,
      id: 'c',
      kind: 'inspect',
      label: 'Sichtprüfung Schweißnaht, Träger HEB 300',
      error: 'Der Datensatz wurde inzwischen von Friederike von Hohenstein-Waldenburg geändert.',
    },
    {
      ...item,
      id: 'd',
      kind: 'daily',
      label: 'Tagesbericht 02.05.2030 · Montage',
      state: 'notice',
      error: '',
      ops: [],
      done: 2,
      notes: [{ path: '/api.php?action=steel_save_progress&pid=7', reply: LOCKED }],
    },
  ];
  const typed = {
    value: { what: {} },
    at: Date.now(),
    waits: { n: 1, user: 2, href: '/diary.php?pid=7&d=2030-05-04', text: 'Kran steht seit 10 Uhr, Sturm in Achse D' },
  };
  await page.route('**/api/feedback.php?a=send', route => route.abort());
  await page.evaluate(
    async files => {
      const root = await navigator.storage.getDirectory();
      const folder = await root.getDirectoryHandle('documents', { create: true });
      for (const [name, content] of Object.entries(files)) {
        const file = await folder.getFileHandle(name, { create: true });
        const stream = await file.createWritable();
        await stream.write(JSON.stringify(content));
        await stream.close();
      }
    },
    { 'tavik-offline-queue.json': items, 'tavik-unsaved.json': { 'form 2 x': typed } },
  );
  await page.reload();
  await page.locator('[aria-live=polite]', { hasText: /\w/ }).waitFor();
}
