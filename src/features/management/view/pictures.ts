import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const tall = (height: number) => (page: Page) =>
  page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });

export const pictures: Picture[] = [
  { name: 'management', path: '/management', user: 'friederike', steps: tall(1900) },
  { name: 'management-projects', path: '/management?tab=prj', user: 'friederike', steps: tall(1400) },
  { name: 'management-risks', path: '/management?tab=risk', user: 'friederike', steps: tall(1700) },
  { name: 'management-risk', path: '/management?tab=risk&p=7', user: 'friederike', steps: tall(1700) },
  { name: 'management-measures', path: '/management?tab=onlem', user: 'friederike', steps: tall(1500) },
  { name: 'management-profit', path: '/management?tab=kar', user: 'friederike', steps: tall(1900) },
  { name: 'management-capacity', path: '/management?tab=kap', user: 'friederike', steps: tall(1200) },
  { name: 'management-done', path: '/management?tab=done', user: 'friederike', steps: tall(1000) },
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
