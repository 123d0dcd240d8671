/*
 * Lists the views of the cost page to take pictures of: which address to open, as which user, and
 * what to press first. The entries that press a button open the same address as `costs-entries`,
 * so they depend on that view offering it.
 */
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';
import { press } from '../../../../e2e/steps';

/**
 * `hash` travels as a parameter of the query, not behind a "#".
 */
const at = (hash: string, pid = 7) => `/maliyet?pid=${pid}&hash=${hash}`;

export const pictures: Picture[] = [
  { name: 'costs', path: at('sum'), user: 'selin', height: 1900 },
  { name: 'costs-plain', path: at('sum', 15), user: 'selin', height: 1900 },
  { name: 'costs-entries', path: at('items'), user: 'selin', height: 1900 },
  { name: 'costs-item', path: at('items'), user: 'selin', steps: page => press(page, called('ml.add_item')) },
  { name: 'costs-erp', path: at('items'), user: 'selin', steps: page => press(page, called('ml.add_erp')) },
  { name: 'costs-truck', path: at('items'), user: 'selin', steps: page => press(page, called('ml.add_ship')) },
  { name: 'costs-income', path: at('inc'), user: 'selin', height: 1900 },
  { name: 'costs-budgets', path: at('bud'), user: 'selin', height: 1900 },
  { name: 'costs-months', path: at('mon'), user: 'selin', height: 1900 },
  { name: 'costs-months-plain', path: at('mon', 15), user: 'selin' },
];
