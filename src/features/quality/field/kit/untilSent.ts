import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';

/** Sends photos again for as long as the user wants to: the camera keeps no copy of its own. */
export async function untilSent<T>(send: () => Promise<T>): Promise<T | undefined> {
  try {
    return await send();
  } catch (error) {
    const isAgain = await confirm(t('Yüklenemedi (dosya)'), messageOf(error), t('Tekrar dene'));
    return isAgain ? untilSent(send) : undefined;
  }
}
