import { useContext, useEffect, useState } from 'react';
import { BackHandler, Platform } from 'react-native';
import { SheetCtx } from './keyboard';

/** What is open now, wherever in the app it is. */
let open: { close: () => void; sheet: unknown } | null = null;

/** For a sheet: it gets the back key in the place of what is open in it, not in one below. True when that has closed. */
export function closeIn(sheet: unknown): boolean {
  if (!open || open.sheet !== sheet) return false;
  open.close();
  return true;
}

/** For lists and calendars that open in place: opening one closes any other, and the back key closes the open one. */
export function useOnlyOneOpen() {
  const [isOpen, setOpen] = useState(false);
  const sheet = useContext(SheetCtx);
  useEffect(() => {
    if (!isOpen) return;
    const own = { close: () => setOpen(false), sheet };
    open?.close();
    open = own;
    const backKey =
      Platform.OS === 'web'
        ? null
        : BackHandler.addEventListener('hardwareBackPress', () => {
            own.close();
            return true;
          });
    return () => {
      backKey?.remove();
      if (open === own) open = null;
    };
  }, [isOpen]);
  return [isOpen, setOpen] as const;
}
