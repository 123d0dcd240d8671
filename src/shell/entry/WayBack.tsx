import { useNavigationContainerRef } from 'expo-router';
import { type ReactNode, useLayoutEffect, useState } from 'react';
import { session } from '@/core/session/session';

type Place = ReturnType<ReturnType<typeof useNavigationContainerRef>['getRootState']>;

/** Who lost his session, and which screens were open. */
let left: { userId: number; place: Place } | null = null;

/** A screen that has to be left again so soon may be the very one that ends the session. */
const TOO_SOON_MS = 10_000;

/** Whoever signs in again after his session was lost goes on where he was. Anybody else starts at home. */
export function WayBack({ userId, children }: { userId: number; children: ReactNode }) {
  const navigation = useNavigationContainerRef();
  const [isThere, setThere] = useState(false);

  useLayoutEffect(() => {
    const place = left?.userId === userId ? left.place : null;
    left = null;
    if (place) navigation.resetRoot(place);
    setThere(true);
    const since = Date.now();
    return () => {
      const { ready, me } = session.read();
      const isLost = ready && !me;
      if (isLost && !(place && Date.now() - since < TOO_SOON_MS)) left = { userId, place: navigation.getRootState() };
    };
  }, []);

  return isThere && children;
}
