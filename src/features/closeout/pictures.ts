import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';
import { press } from '../../../e2e/steps';

const path = '/finish?pid=7';

const FINISH = called('kp.finish');

/** Shows what lies below. */
const scrollTo = (text: RegExp) => (page: Page) => page.getByText(text).last().scrollIntoViewIfNeeded();

export const pictures: Picture[] = [
  { name: 'finish', path },
  { name: 'finish-form', path, steps: scrollTo(/^(Noch nicht erfüllt|Sağlanmadı|Not met yet)/) },
  { name: 'finish-end', path, steps: scrollTo(/^(Nicht möglich|Silinemez|Not possible)/) },
  { name: 'finish-readonly', path, user: 'emre' },
  { name: 'finish-confirm', path, steps: page => press(page, FINISH) },
  {
    name: 'finish-refused',
    path,
    steps: async page => {
      await press(page, FINISH);
      await page.getByRole('button', { name: FINISH }).last().click();
    },
  },
  { name: 'finish-done', path: '/finish?pid=3', user: 'selin' },
  { name: 'ozet', path: '/ozet?pid=7' },
  { name: 'ozet-end', path: '/ozet?pid=7', steps: scrollTo(/^(Das PDF|PDF, müşteriye|The PDF)/) },
  { name: 'ozet-done', path: '/ozet?pid=3', user: 'selin' },
  { name: 'ozet-pdf', path: '/ozet?pid=7', steps: page => press(page, /^PDF$/) },
  {
    name: 'ozet-page',
    path: '/ozet?pid=7',
    steps: async page => {
      await press(page, /^PDF$/);
      await press(page, /^(PDF öffnen|PDF aç|Open PDF)$/);
    },
  },
  {
    name: 'ozet-failed',
    path: '/ozet?pid=7',
    steps: async page => {
      await page.request.post('/_standin/fault', { data: { path: '/proje_ozeti.php', fault: 'broken' } });
      await page.reload();
    },
  },
];
