import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/quality?pid=7';
const common = { user: 'ingrid' };

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 2300 });

export const pictures: Picture[] = [
  { ...common, name: 'desk', record: /^BT-\d+/, path },
  { ...common, name: 'desk-own', path: `${path}&tab=mine` },
  { ...common, name: 'desk-reports', path: `${path}&tab=rep` },
  { ...common, name: 'desk-ncrs', path: `${path}&tab=ncr`, steps: tall },
  { ...common, name: 'desk-plan', path: `${path}&tab=itp`, steps: tall },
  { ...common, name: 'desk-rates', path: `${path}&tab=rates`, steps: tall },
  { name: 'desk-plain', path: '/quality?pid=15', user: 'selin' },
];
