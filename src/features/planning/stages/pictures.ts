import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/projectstages?pid=7';

const tick = (page: Page, place: number) => page.getByRole('checkbox').nth(place).click();

export const pictures: Picture[] = [
  { name: 'projectstages', path },
  {
    name: 'projectstages-end',
    path,
    steps: page => page.getByText(/^(Die Stunden kommen|Saatler günlük|The hours come)/).scrollIntoViewIfNeeded(),
  },
  { name: 'projectstages-parts', path: `${path}&tab=parts&f=2` },
  {
    name: 'projectstages-assign',
    path: `${path}&tab=parts&f=2`,
    steps: async page => {
      await press(page, called('Süzgeçler', ''));
      await tick(page, 0);
      await tick(page, 1);
      await page.getByRole('checkbox').nth(3).scrollIntoViewIfNeeded();
    },
  },
  { name: 'projectstages-edit', path, steps: page => press(page, called('asm.edit', ': 2$')) },
  { name: 'projectstages-readonly', path: `${path}&tab=parts&f=none`, user: 'emre' },
  { name: 'projectstages-plain', path: '/projectstages?pid=15', user: 'selin' },
];
