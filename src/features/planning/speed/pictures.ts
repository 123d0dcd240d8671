import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/speed?pid=7';

const scrollTo = (text: RegExp) => (page: Page) => page.getByText(text).last().scrollIntoViewIfNeeded();

export const pictures: Picture[] = [
  { name: 'speed', path },
  { name: 'speed-lines', path, steps: scrollTo(/^(Stunden je Woche|Haftalık saat|Hours per week)$/) },
  { name: 'speed-weeks', path, steps: scrollTo(/^(Tonnen je Woche|Haftada biten tonaj|Tonnes per week)$/) },
  { name: 'speed-types', path, steps: scrollTo(/^(Gitterroste|Izgara|Gratings)$/) },
  { name: 'speed-compared', path, steps: scrollTo(/^(Im Vergleich|Diğer projelerle|Compared with other projects)$/) },
  {
    name: 'speed-target',
    path,
    steps: page =>
      page
        .getByRole('button', { name: /^(Zielwert|Hedef hız|Target speed):/ })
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
