import { useLive } from '@/core/liveStore';
import { waitingWork } from '@/core/session/keptWork';
import { useSession } from '@/core/session/useSession';
import { resolveHref } from '../links/resolve';
import { contextPid, useFrontRoute } from './route';

/** What waits for the user to send it, on other pages than the one in front. */
export function useWaiting() {
  const route = useFrontRoute();
  const { me, pid } = useSession();
  return Object.values(useLive(waitingWork)).filter(({ user, href }) => {
    const { pathname, params } = resolveHref(href);
    const isInFront = pathname === `/${route.name}` && Number(params.pid) === contextPid(route, pid);
    return user === me?.user.id && !isInFront;
  });
}
