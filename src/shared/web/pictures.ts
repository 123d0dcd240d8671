/*
 * Describes three pictures of the web route: the page as it loads, after a server fault, and after
 * a click on its print button.
 */
import type { Picture } from '../../../e2e/picture';

const path = `/web?pid=7&href=${encodeURIComponent('/abnahme.php?pid=7')}`;

export const pictures: Picture[] = [
  { name: 'web', path },
  {
    name: 'web-failed',
    path,
    // The fault is set before the reload, so that the reload meets it.
    steps: async page => {
      await page.request.post('/_standin/fault', { data: { path: '/abnahme.php', fault: 'broken' } });
      await page.reload();
    },
  },
  {
    name: 'web-print',
    path,
    steps: page => page.frameLocator('iframe').locator('#print').click(),
  },
];
