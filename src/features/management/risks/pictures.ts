import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const project = '/management?tab=risk&p=7';

const opened = (name: string, path: string, button: RegExp): Picture => ({
  name: `risks-${name}`,
  path,
  user: 'selin',
  height: 2400,
  steps: page => page.getByRole('button', { name: button, exact: true }).first().click(),
});

export const pictures: Picture[] = [
  opened('measures', project, /^(Maßnahme|Önlem al|Take action)$/),
  opened('passed', project, /^(Erledigt|Giderildi|Resolved)$/),
  opened('contract', '/management?tab=kar', called('yn.v.change')),
  opened('rules', '/management?tab=risk', called('yn.rules.title')),
];
