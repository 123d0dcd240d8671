import { confirm } from '@/core/dialogs';
import { t } from '@/core/texts';

let isAsking = false;

/** Closes a form, perhaps after a stray tap: asks first when it holds something else than in the beginning. */
export async function closeForm(form: unknown, first: unknown, close: () => void) {
  if (JSON.stringify(form) === JSON.stringify(first)) return close();
  // A second tap would leave its question behind after the form is gone.
  if (isAsking) return;
  isAsking = true;
  const isSure = await confirm(t('Kaydedilmemiş değişiklik var.'), '', t('Kapat'));
  isAsking = false;
  if (isSure) close();
}
