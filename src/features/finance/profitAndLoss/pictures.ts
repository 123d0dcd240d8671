import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const pressed = (name: string, button: string | RegExp): Picture => ({
  name: `pnl-${name}`,
  path: '/pnl?pid=7',
  user: 'selin',
  steps: page => page.getByRole('button', { name: button }).first().click(),
});

export const pictures: Picture[] = [
  { name: 'pnl', path: '/pnl?pid=7', user: 'selin', height: 6400 },
  { name: 'pnl-unknown', path: '/pnl?pid=15', user: 'selin', height: 6400 },
  pressed('item', /^Trapezdach, Schlussrechnung/),
  pressed('plan', called('Planı düzenle')),
  pressed('budgets', called('Bütçeler')),
  pressed('erp', called('ERP maliyeti ekle')),
  pressed('target', called('Kâr hedefi ekle')),
  pressed('paper', 'PDF'),
];
