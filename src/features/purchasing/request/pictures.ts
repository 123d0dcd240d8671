import type { Page } from 'playwright-core';
import type { Picture } from '../../../../e2e/picture';

const path = '/purchaserequest?pid=7';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

/** As much of the form as a picture can hold. */
const tall = (page: Page) => page.setViewportSize({ width: 412, height: 2200 });

export const pictures: Picture[] = [
  {
    name: 'purchaserequest',
    path: `${path}&title=Lkw%20f%C3%BCr%20Blechlieferung&kg=18.400`,
    user: 'okan',
    async steps(page) {
      await tall(page);
      const chooser = page.waitForEvent('filechooser');
      await press(page, 'Datei wählen');
      const names = ['Ladeliste.pdf', 'Angebot Spedition Oberpfälzer Schwertransporte, Index B, unterschrieben.pdf'];
      const files = names.map(name => ({ name, mimeType: 'application/pdf', buffer: Buffer.from(name) }));
      await (await chooser).setFiles(files);
    },
  },
  {
    name: 'purchaserequest-rent',
    path: `${path}&dest=other`,
    user: 'emre',
    async steps(page) {
      await tall(page);
      await page.getByRole('checkbox').first().click();
      await press(page, 'Zeile hinzufügen');
    },
  },
  { name: 'purchaserequest-bom', path, steps: page => press(page, 'Aus der Stückliste') },
  { name: 'purchaserequest-none', path: '/purchaserequest' },
  {
    name: 'purchaserequest-sent',
    path: `${path}&title=Gitterroste&need=2027-02-01`,
    steps: page => press(page, 'Anforderung senden'),
  },
  {
    name: 'purchaserequest-doubt',
    path: `${path}&title=Gitterroste&need=2027-02-01`,
    async steps(page) {
      await press(page, 'Anforderung senden');
      await page.getByText(/Gesendete/).waitFor();
      await page.reload();
      await press(page, 'Anforderung senden');
    },
  },
];
