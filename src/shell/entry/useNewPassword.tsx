import { useState } from 'react';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { AlertBox } from '@/kit/notices';
import type { usePasswordFields } from './usePasswordFields';

type Typed = ReturnType<typeof usePasswordFields>['typed'];

/** The user's own, for one that he chooses. */
export const changePassword = ({ current, fresh, repeated }: Typed): Promise<{ msg?: string }> =>
  api('/api/account.php?a=password', { current, new: fresh, new2: repeated });

/**
 * Runs what sets a new password. After a lost answer nobody knows which one holds, and a second try may be refused for the
 * old one: the note that comes first says so.
 */
export function useNewPassword() {
  const [isUnsure, setUnsure] = useState(false);

  async function attempt<R>(request: () => Promise<R>): Promise<R> {
    try {
      return await request();
    } catch (error) {
      if (mayBeDone(error)) setUnsure(true);
      throw error;
    }
  }

  const note = isUnsure && <AlertBox>{t('Sunucunun yanıtı gelmedi: yeni şifre şimdiden geçerli olabilir.')}</AlertBox>;
  return [note, attempt] as const;
}
