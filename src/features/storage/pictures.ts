import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/storage';

const tall =
  (height: number, ...names: (string | RegExp)[]) =>
  async (page: Page) => {
    await page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height });
    for (const name of names) await page.getByRole('button', { name }).last().click();
  };

const disconnect = [called('Bağlantıyı kaldır'), called('Bağlantıyı kaldır')];

export const pictures: Picture[] = [
  { name: 'storage', path, user: 'selin', steps: tall(2000) },
  { name: 'storage-google', path, user: 'selin', steps: tall(2800, ...disconnect) },
  { name: 'storage-onedrive', path, user: 'selin', steps: tall(2800, called('OneDrive (alternatif)', '')) },
  {
    name: 'storage-question',
    path,
    user: 'selin',
    steps: tall(1000, called('Eski otomatik proje yedeklerini sil', '')),
  },
  {
    name: 'storage-consent',
    path,
    user: 'selin',
    async steps(page) {
      await tall(1000, ...disconnect, called("Google Drive'a bağlan", ''))(page);
      const web = page.frameLocator('iframe[title=web]');
      await web.getByText('Google Drive').click();
      await web.getByText(called('page.storage_done_t')).waitFor();
    },
  },
];
