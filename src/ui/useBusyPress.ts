import { createContext, useContext, useRef, useState } from 'react';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { failureOf } from '@/core/server/failure';
import { t } from '@/core/texts';

/** A lost session and a forced password change open a screen of their own and need no dialog. */
function showFailure(error: unknown) {
  if (failureOf(error).kind !== 'auth') say(t('İşlem tamamlanamadı'), messageOf(error));
}

/** Told when an action has succeeded or a text is changed: what stands there about an earlier failure is over. */
export const DoneCtx = createContext(() => {});

type State = { busy?: boolean; disabled?: boolean };

/**
 * What every button does with its action: once at a time, busy while its promise runs, a failure shown to the user.
 * Give `press` to the `Pressable` also while the button is busy or disabled, and `aria-disabled` in place of
 * `disabled`: otherwise the row that the button stands in gets the press.
 */
export function useBusyPress(onPress?: () => unknown, { busy = false, disabled = false }: State = {}) {
  const [isWaiting, setWaiting] = useState(false);
  const isRunning = useRef(false);
  const onDone = useContext(DoneCtx);

  async function press() {
    if (isRunning.current || busy || disabled || !onPress) return;
    isRunning.current = true;
    try {
      const result = onPress();
      if (result instanceof Promise) {
        setWaiting(true);
        await result;
        onDone();
      }
    } catch (error) {
      showFailure(error);
    } finally {
      isRunning.current = false;
      setWaiting(false);
    }
  }

  return { isBusy: busy || isWaiting, press };
}
