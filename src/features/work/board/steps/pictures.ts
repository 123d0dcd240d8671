import type { Picture } from '../../../../../e2e/picture';
export const pictures: Picture[] = [
  { name: 'tmpplain-steps', path: '/awform?pid=12', async steps(page) { await page.getByRole('tablist').first().scrollIntoViewIfNeeded(); await page.mouse.move(200, 500); await page.mouse.wheel(0, 600); } },
  { name: 'tmpplain-print', path: '/awform?pid=12', steps: page => page.getByRole('button', { name: 'PDF' }).click() },
];
