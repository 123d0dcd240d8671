import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

const path = '/lookahead?pid=7';

const scrollTo = (text: RegExp) => (page: Page) => page.getByText(text).first().scrollIntoViewIfNeeded();

async function plan(page: Page) {
  await press(page, called('Toplu plan'));
  await page.getByRole('checkbox').first().click();
  await page.getByRole('checkbox').nth(2).click();
}

export const pictures: Picture[] = [
  { name: 'lookahead', path },
  { name: 'lookahead-late', path, steps: scrollTo(/^(ST-9|ST-10)$/) },
  { name: 'lookahead-strategy', path, steps: scrollTo(/^(Wie holen wir|Gecikmeyi nasıl|How do we)/) },
  { name: 'lookahead-week', path, steps: scrollTo(called('la.week_note', '')) },
  { name: 'lookahead-plain', path: '/lookahead?pid=15', user: 'selin' },
  { name: 'lookahead-page', path, steps: page => press(page, /^PDF$/) },
  { name: 'lookahead-plan', path, steps: plan },
];
