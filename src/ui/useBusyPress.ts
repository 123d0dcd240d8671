import { useRef, useState } from 'react';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';

/** A forced password change opens a screen of its own and needs no dialog. */
function showFailure(error: unknown) {
  if (!(error as { mustPw?: boolean }).mustPw) say(t('İşlem tamamlanamadı'), messageOf(error));
}

/**
 * What every button does with its action: once at a time, busy while its promise runs, a failure shown to the user.
 */
export function useBusyPress(onPress?: () => unknown, onFailure: (error: unknown) => void = showFailure) {
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);

  async function press() {
    if (isRunning.current || !onPress) return;
    isRunning.current = true;
    try {
      const result = onPress();
      if (result instanceof Promise) {
        setBusy(true);
        await result;
      }
    } catch (error) {
      onFailure(error);
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  }

  return { isBusy, press };
}
