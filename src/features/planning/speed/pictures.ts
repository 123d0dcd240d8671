import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/speed?pid=7';

const scrollTo = (text: RegExp) => (page: Page) => page.getByText(text).last().scrollIntoViewIfNeeded();

export const pictures: Picture[] = [
  { name: 'speed', path },
  { name: 'speed-lines', path, steps: scrollTo(called('sp.w_hours')) },
  { name: 'speed-weeks', path, steps: scrollTo(called('sp.w_tons')) },
  { name: 'speed-types', path, steps: scrollTo(/^(Gitterroste|Izgara|Gratings)$/) },
  { name: 'speed-compared', path, steps: scrollTo(called('sp.compare')) },
  {
    name: 'speed-target',
    path,
    steps: page =>
      page
        .getByRole('button', { name: called('sp.target_t', ':') })
        .first()
        .click(),
  },
  { name: 'speed-readonly', path, user: 'emre' },
  {
    name: 'speed-page',
    path,
    steps: page => page.getByRole('button', { name: 'PDF' }).click(),
  },
];
