import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1600 });

export const pictures: Picture[] = [
  { name: 'risks', record: /^Kranstandort/, path: '/risks?pid=7', steps: tall },
  { name: 'risks-edit', path: '/risks?pid=7&open=1', steps: tall },
  { name: 'risks-templates', path: '/risks?pid=7&tpl=1' },
  {
    name: 'risks-meeting',
    path: '/risks?pid=7',
    steps: page =>
      page
        .getByRole('button', { name: called('risk.meet_btn') })
        .first()
        .click(),
  },
];
