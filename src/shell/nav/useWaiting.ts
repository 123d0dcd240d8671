import { useLive } from '@/core/liveStore';
import { type Waiting, waitingWork } from '@/core/session/keptWork';
import { useSession } from '@/core/session/useSession';
import { resolveHref } from '../links/resolve';
import { contextPid, useFrontRoute } from './route';

export type OwnWaiting = Waiting & { name: string };

/** How many entries that is. */
export const countOf = (waiting: readonly { n: number }[]) => waiting.reduce((sum, { n }) => sum + n, 0);

/** What waits for the user to send it, on other pages than the one in front. */
export function useWaiting(): OwnWaiting[] {
  const route = useFrontRoute();
  const { me, pid } = useSession();
  return Object.entries(useLive(waitingWork)).flatMap(([name, waiting]) => {
    const { pathname, params } = resolveHref(waiting.href);
    const { pid: own = 0, ...others } = params as Record<string, string>;
    const isInFront =
      pathname === (route.name === 'index' ? '/' : `/${route.name}`) &&
      Number(own) === contextPid(route, pid) &&
      Object.entries(others).every(([param, value]) => route.params[param] === value);
    return waiting.user === me?.user.id && !isInFront ? { name, ...waiting } : [];
  });
}
