import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/storage';

const press =
  (...names: (string | RegExp)[]) =>
  async (page: Page) => {
    for (const name of names) await page.getByRole('button', { name }).last().click();
  };

const disconnect = [called('Bağlantıyı kaldır'), called('Bağlantıyı kaldır')];

export const pictures: Picture[] = [
  { name: 'storage', path, user: 'selin', height: 2000 },
  { name: 'storage-google', path, user: 'selin', height: 2800, steps: press(...disconnect) },
  { name: 'storage-onedrive', path, user: 'selin', height: 2800, steps: press(called('OneDrive (alternatif)', '')) },
  {
    name: 'storage-question',
    path,
    user: 'selin',
    height: 1000,
    steps: press(called('Eski otomatik proje yedeklerini sil', '')),
  },
  {
    name: 'storage-consent',
    path,
    user: 'selin',
    height: 1000,
    async steps(page) {
      await press(...disconnect, called("Google Drive'a bağlan", ''))(page);
      const web = page.frameLocator('iframe[title=web]');
      await web.getByText('Google Drive').click();
      await web.getByText(called('page.storage_done_t')).waitFor();
    },
  },
];
