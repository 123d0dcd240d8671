import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'management', path: '/management', user: 'friederike', height: 1900 },
  { name: 'management-projects', path: '/management?tab=prj', user: 'friederike', height: 1400 },
  { name: 'management-risks', path: '/management?tab=risk', user: 'friederike', height: 1700 },
  { name: 'management-risk', path: '/management?tab=risk&p=7', user: 'friederike', height: 1700 },
  { name: 'management-measures', path: '/management?tab=onlem', user: 'friederike', height: 1500 },
  { name: 'management-profit', path: '/management?tab=kar', user: 'friederike', height: 1900 },
  { name: 'management-capacity', path: '/management?tab=kap', user: 'friederike', height: 1200 },
  { name: 'management-done', path: '/management?tab=done', user: 'friederike', height: 1000 },
  { name: 'management-paper', path: '/management.php?rapor=1', user: 'friederike' },
  {
    name: 'management-failed',
    path: '/management',
    user: 'friederike',
    async steps(page) {
      await page.route('**/api/yonetim_view.php*', route => route.abort());
      await page.getByRole('tab', { name: called('yn.tab.kap') }).click();
      await page.getByText(called('Tekrar dene')).first().waitFor();
    },
  },
];
