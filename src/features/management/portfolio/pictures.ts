import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';
import { scroll } from '../../../../e2e/scroll';

const tall = (height: number) => (page: Page) =>
  page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });

const picture = (name: string, co = '', height = 2900): Picture => ({
  name,
  path: `/management?tab=prj&co=${co}`,
  user: 'selin',
  steps: tall(height),
});

export const pictures: Picture[] = [
  picture('portfolio'),
  {
    ...picture('portfolio-charts'),
    async steps(page) {
      await tall(3600)(page);
      await scroll(page);
    },
  },
  picture('portfolio-company', 'tavik_tr', 5200),
];
