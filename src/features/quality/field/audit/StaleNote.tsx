import { t } from '@/core/texts';
import { Note } from '@/ui/Note';

export const StaleNote = () => (
  <Note icon="wifi-off">{t('Bağlantı yok — son yüklenen listelerle çalışılıyor; kayıt telefona alınır.')}</Note>
);
