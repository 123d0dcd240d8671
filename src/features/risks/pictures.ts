import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

export const pictures: Picture[] = [
  { name: 'risks', record: /^Kranstandort/, path: '/risks?pid=7', height: 1600 },
  { name: 'risks-edit', path: '/risks?pid=7&open=1', height: 1600 },
  { name: 'risks-templates', path: '/risks?pid=7&tpl=1' },
  {
    name: 'risks-meeting',
    path: '/risks?pid=7',
    steps: page =>
      page
        .getByRole('button', { name: called('risk.meet_btn') })
        .first()
        .click(),
  },
];
