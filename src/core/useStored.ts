import { useState } from 'react';
import { store } from './deviceStore';

/** What the user has chosen last, which the phone remembers between starts: for the way that a list is shown. */
export function useStored(key: string) {
  const [value, show] = useState(() => store.getNow(key));

  function choose(next: string) {
    show(next);
    return store.set(key, next);
  }
  return [value, choose] as const;
}
