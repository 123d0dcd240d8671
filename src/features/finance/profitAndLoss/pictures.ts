import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const tall: Picture['steps'] = page => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 6400 });

const pressed = (name: string, button: string | RegExp): Picture => ({
  name: `pnl-${name}`,
  path: '/pnl?pid=7',
  user: 'selin',
  steps: page => page.getByRole('button', { name: button }).first().click(),
});

export const pictures: Picture[] = [
  { name: 'pnl', path: '/pnl?pid=7', user: 'selin', steps: tall },
  { name: 'pnl-unknown', path: '/pnl?pid=15', user: 'selin', steps: tall },
  pressed('item', /^Trapezdach, Schlussrechnung/),
  pressed('plan', called('Planı düzenle')),
  pressed('budgets', called('Bütçeler')),
  pressed('erp', called('ERP maliyeti ekle')),
  pressed('target', called('Kâr hedefi ekle')),
  pressed('paper', 'PDF'),
];
