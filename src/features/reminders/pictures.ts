import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1500 });

export const pictures: Picture[] = [
  { name: 'reminders', record: /^Wochenbericht an/, path: '/reminders', steps: tall },
  { name: 'reminders-project', record: /^Wochenbericht an|^Kranprüf/, path: '/reminders?pid=7', steps: tall },
  { name: 'reminders-detail', path: '/reminders?pid=7&id=r2', steps: tall },
  {
    name: 'reminders-new',
    path: '/reminders?pid=7',
    async steps(page) {
      await tall(page);
      await page.getByRole('button', { name: called('rem.new') }).click();
    },
  },
];
