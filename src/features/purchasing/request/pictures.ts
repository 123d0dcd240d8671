import type { Page } from 'playwright-core';
import { called } from '../../../../e2e/called';
import type { Picture } from '../../../../e2e/picture';

const path = '/purchaserequest?pid=7';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();

export const pictures: Picture[] = [
  {
    name: 'purchaserequest',
    entry: called('p5.buy.send_req'),
    path: `${path}&title=Lkw%20f%C3%BCr%20Blechlieferung&kg=18.400`,
    user: 'okan',
    height: 2200,
    async steps(page) {
      const chooser = page.waitForEvent('filechooser');
      await press(page, called('Dosya seç'));
      const names = ['Ladeliste.pdf', 'Angebot Spedition Oberpfälzer Schwertransporte, Index B, unterschrieben.pdf'];
      const files = names.map(name => ({ name, mimeType: 'application/pdf', buffer: Buffer.from(name) }));
      await (await chooser).setFiles(files);
    },
  },
  {
    name: 'purchaserequest-rent',
    path: `${path}&dest=other`,
    user: 'emre',
    height: 2200,
    async steps(page) {
      await page.getByRole('checkbox').first().click();
      await press(page, called('p5.buy.add_line'));
    },
  },
  { name: 'purchaserequest-bom', path, steps: page => press(page, called('p5.buy.bom_btn')) },
  { name: 'purchaserequest-none', path: '/purchaserequest' },
  {
    name: 'purchaserequest-sent',
    path: `${path}&title=Gitterroste&need=2027-02-01`,
    steps: page => press(page, called('p5.buy.send_req')),
  },
  {
    name: 'purchaserequest-doubt',
    path: `${path}&title=Gitterroste&need=2027-02-01`,
    async steps(page) {
      await press(page, called('p5.buy.send_req'));
      await page.getByText(called('p5.buy.sent', '')).waitFor();
      await page.reload();
      await press(page, called('p5.buy.send_req'));
    },
  },
];
