import { useEffect, useState } from 'react';
import { BackHandler, Platform } from 'react-native';

/** Closes what is open now, wherever in the app it is. */
let closeOpen: (() => void) | null = null;

/** For lists and calendars that open in place: opening one closes any other, and the back key closes the open one. */
export function useOnlyOneOpen() {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    if (!isOpen) return;
    const close = () => setOpen(false);
    closeOpen?.();
    closeOpen = close;
    const backKey =
      Platform.OS === 'web'
        ? null
        : BackHandler.addEventListener('hardwareBackPress', () => {
            close();
            return true;
          });
    return () => {
      backKey?.remove();
      if (closeOpen === close) closeOpen = null;
    };
  }, [isOpen]);
  return [isOpen, setOpen] as const;
}
