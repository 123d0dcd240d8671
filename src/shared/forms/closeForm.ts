import { confirm } from '@/core/dialogs';
import { t } from '@/core/texts';

/** Closes a form that a stray tap may want to close: asks first when something typed would be lost. */
export async function closeForm(isChanged: boolean, close: () => void) {
  if (!isChanged || (await confirm(t('Kaydedilmemiş değişiklik var.'), '', t('Kapat')))) close();
}
