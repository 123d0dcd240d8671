import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1700 });

export const pictures: Picture[] = [
  { name: 'setupdates', path: '/setupdates?pid=7', steps: tall },
  { name: 'setupdates-readonly', path: '/setupdates?pid=7', user: 'emre' },
];
