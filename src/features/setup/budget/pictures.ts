import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1700 });

export const pictures: Picture[] = [
  { name: 'setupbudget', path: '/setupbudget?pid=7', steps: tall },
  { name: 'setupbudget-readonly', path: '/setupbudget?pid=7', user: 'emre' },
];
