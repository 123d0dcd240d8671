import { confirm } from '@/core/dialogs';
import { t } from '@/core/texts';

/** Closes a form, perhaps after a stray tap: asks first when it holds something else than in the beginning. */
export async function closeForm(form: unknown, first: unknown, close: () => void) {
  const isSame = JSON.stringify(form) === JSON.stringify(first);
  if (isSame || (await confirm(t('Kaydedilmemiş değişiklik var.'), '', t('Kapat')))) close();
}
