import { useState } from 'react';

/**
 * What a sheet is about; null while it is closed. Its own `close` leaves a sheet alone that was opened since: a reply
 * may come after the user has gone on to the next.
 */
export function useSheet<T extends object>() {
  const [subject, open] = useState<T | null>(null);
  const close = () => open(now => (now === subject ? null : now));
  return [subject, open as (subject: T) => void, close] as const;
}
