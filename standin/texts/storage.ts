import type { Texts } from './serverTexts';

/** The page where the consent to a cloud drive begins. */
export const storage: Texts = {
  'page.storage_t': ['Bulut bağlantısı', 'Cloud-Speicher verbinden', 'Connect a cloud drive'],
  'page.storage': [
    'Sunucunun dosya saklayacağı hesaba izin verin.',
    'Erlauben Sie dem Server, Dateien in Ihrem Konto abzulegen.',
    'Allow the server to keep files in your account.',
  ],
  'page.storage_done_t': ['Bağlandı', 'Verbunden', 'Connected'],
  'page.storage_done': [
    'Uygulamaya dönebilirsiniz.',
    'Sie können zur App zurückkehren.',
    'You can go back to the app.',
  ],
};
