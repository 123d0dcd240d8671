import { useContext, useEffect, useRef, useState } from 'react';
import { pageSheets, useIsInFront, wantedSheet, wantedWork } from '@/core/frontPage';
import { ScreenCtx } from '@/core/leaving';
import { useLive } from '@/core/liveStore';

/**
 * What a sheet is about; null while it is closed. Its own `close` leaves a sheet alone that was opened since: a reply
 * may come after the user has gone on to the next.
 */
export function useSheet<T extends object>() {
  const [subject, open] = useState<T | null>(null);
  const close = () => open(now => (now === subject ? null : now));
  return [subject, open as (subject: T) => void, close] as const;
}

/**
 * The same for a page's forms: the shell opens the sheet again for what was entered there and still waits. The name holds
 * what the page is about, such as the project; the subject outlives the app, so it is plain data. What a link asks for
 * opens only while no sheet is open: the page may have been reached by a link when the entry was made.
 */
export function usePageSheet<T extends object>(name: string) {
  const sheet = useSheet<T>();
  const [subject, open] = sheet;
  const screen = useContext(ScreenCtx);
  const wanted = useWanted(name);
  const work = useRef('');

  useEffect(() => {
    if (!subject) return;
    const own = { name, subject, screen };
    pageSheets.write([...pageSheets.read(), own]);
    return () => pageSheets.write(pageSheets.read().filter(other => other !== own));
  }, [name, subject, screen]);

  useEffect(() => {
    if (!wanted) return;
    wantedSheet.write(null);
    work.current = wantedWork.read();
    open(wanted.subject as T);
  }, [wanted]);

  // A page that never loaded is left without it: the next form there is a new one.
  useEffect(
    () => () => {
      if (wantedWork.read() === work.current) wantedWork.write('');
    },
    [],
  );

  return sheet;
}

/** For a page whose `usePageSheet` stands in one of its tabs: `show` turns to that, so that the sheet can open again. */
export function useTabOfSheet(name: string, show: () => void) {
  const isWanted = !!useWanted(name);
  useEffect(() => {
    if (isWanted) show();
  }, [isWanted]);
}

function useWanted(name: string) {
  const screen = useContext(ScreenCtx);
  const wanted = useLive(wantedSheet);
  return useIsInFront() && wanted?.name === name && wanted.left !== screen ? wanted : null;
}
