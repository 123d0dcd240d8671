import { frontForm, frontScreen, pageSheets, wantedSheet, wantedWork } from '@/core/frontPage';
import { isSame } from '@/core/isSame';
import { useLive } from '@/core/liveStore';
import { type Waiting, waitingWork } from '@/core/session/keptWork';
import { useSession } from '@/core/session/useSession';
import { openHref } from '../links/openHref';
import { resolveHref } from '../links/resolve';
import { contextPid, useFrontRoute } from './route';

export type OwnWaiting = Waiting & { name: string; isInFront: boolean };

/** How many entries that is. */
export const countOf = (waiting: readonly { n: number }[]) => waiting.reduce((sum, { n }) => sum + n, 0);

/** Shows what waits: its page, and on it the sheet in which it was entered. */
export function openWaiting({ name, href, sheet, isInFront }: OwnWaiting) {
  wantedSheet.write(sheet ? { ...sheet, left: isInFront ? undefined : frontScreen.read() } : null);
  wantedWork.write(name);
  if (!isInFront) openHref(href);
}

/** What waits for the user to send it and isn't before his eyes: on other pages, or in a sheet that is closed. */
export function useWaiting(): OwnWaiting[] {
  const open = useLive(pageSheets);
  const form = useLive(frontForm);
  const route = useFrontRoute();
  const { me, pid } = useSession();
  return Object.entries(useLive(waitingWork)).flatMap(([name, waiting]) => {
    const { pathname, params } = resolveHref(waiting.href);
    const { pid: own = 0, ...others } = params as Record<string, string>;
    const isInFront =
      waiting.href === form ||
      (pathname === (route.name === 'index' ? '/' : `/${route.name}`) &&
        Number(own) === contextPid(route, pid) &&
        Object.entries(others).every(([param, value]) => route.params[param] === value));
    const { sheet } = waiting;
    const isOpen = !sheet || open.some(({ name, subject }) => name === sheet.name && isSame(subject, sheet.subject));
    const isSeen = isInFront && isOpen;
    return waiting.user === me?.user.id && !isSeen ? { name, isInFront, ...waiting } : [];
  });
}
