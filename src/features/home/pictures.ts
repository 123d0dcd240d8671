import type { Picture } from '../../../e2e/picture';
import { tall } from '../../../e2e/steps';

export const pictures: Picture[] = [
  { name: 'home' },
  { name: 'home-narrow', width: 360 },
  { name: 'home-manager', height: 3000 },
  { name: 'home-foreman', user: 'emre', height: 3000 },
  { name: 'home-buyer', user: 'okan', height: 3000 },
  { name: 'home-inspector', user: 'petra', height: 3000 },
  { name: 'home-quality', user: 'ingrid', height: 3000 },
  { name: 'home-management', user: 'friederike', height: 3000 },
  { name: 'home-nothing', user: 'fatma' },
  {
    name: 'home-recent',
    async steps(page) {
      await page.evaluate(() => {
        const halls = '2417 · Logistikzentrum Regensburg – Halle 3';
        const pages = [
          { t: 'Stundenzettel', c: halls, u: '/puantaj.php?pid=7', at: Date.now() },
          { t: 'Anforderungen und Bestellungen', c: '', u: '/purchasing.php', at: Date.now() - 86_400_000 },
          { t: 'Fortschrittsverfolgung', c: halls, u: '/project.php?id=7&tab=liste', at: Date.now() - 3 * 86_400_000 },
        ];
        localStorage.setItem('tavik_recent', JSON.stringify(pages));
      });
      await page.route('**/v1/**', route => route.abort());
      await page.reload();
      await tall(page, 3000);
    },
  },
  {
    name: 'home-failed',
    async steps(page) {
      await page.route('**/api/app_home.php*', route => route.abort());
      await page.reload();
    },
  },
  {
    name: 'home-morning',
    user: 'emre',
    // The next day, without a line.
    async steps(page) {
      await page.getByRole('tab').nth(1).click();
      await page.route('**/api/**', route => route.abort());
      await page.clock.setFixedTime(Date.now() + 24 * 3_600_000);
      await page.getByRole('tab').first().click();
    },
  },
  {
    name: 'home-waiting',
    async steps(page) {
      await page.route('**/api/app_home.php*', () => {});
      await page.reload();
    },
  },
];
