import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const tall = (page: Page) => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 });

const press = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name }).first().click();

const at = (hash: string, pid = 7) => `/maliyet?pid=${pid}&hash=${hash}`;

export const pictures: Picture[] = [
  { name: 'costs', path: at('sum'), user: 'selin', steps: tall },
  { name: 'costs-plain', path: at('sum', 15), user: 'selin', steps: tall },
  { name: 'costs-entries', path: at('items'), user: 'selin', steps: tall },
  { name: 'costs-item', path: at('items'), user: 'selin', steps: press(called('ml.add_item')) },
  { name: 'costs-erp', path: at('items'), user: 'selin', steps: press(called('ml.add_erp')) },
  { name: 'costs-truck', path: at('items'), user: 'selin', steps: press(called('ml.add_ship')) },
  { name: 'costs-income', path: at('inc'), user: 'selin', steps: tall },
  { name: 'costs-budgets', path: at('bud'), user: 'selin', steps: tall },
  { name: 'costs-months', path: at('mon'), user: 'selin', steps: tall },
  { name: 'costs-months-plain', path: at('mon', 15), user: 'selin' },
];
