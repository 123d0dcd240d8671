import { router, useIsFocused, useNavigation, useRoute } from 'expo-router';
import { usePreventRemove } from 'expo-router/react-navigation';
import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { frontScreen } from '@/core/frontPage';
import { leave, ScreenCtx, unsaved } from '@/core/leaving';

/** Around every screen: whatever would take it away with unsaved work on it waits for the user's yes. */
export function LeaveHold({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isInFront = useIsFocused();
  const own = () => unsaved.read().filter(({ screen }) => screen === key);
  const isHeld = useSyncExternalStore(unsaved.watch, () => own().length > 0);

  useEffect(() => {
    if (isInFront) frontScreen.write(key);
  }, [isInFront, key]);

  usePreventRemove(isHeld, async ({ data }) => {
    // A screen that saves and leaves does both at once: what it saved is off the list a moment later.
    await new Promise(resolve => setTimeout(resolve, 0));
    const { routes = [], index = 0 } = navigation.getState() ?? {};
    const above = index - routes.findIndex(route => route.key === key);
    // The user sees what he is asked about.
    if (above > 0 && own().length) router.dismiss(above);
    await leave(own(), () => navigation.dispatch(data.action));
  });
  return <ScreenCtx value={key}>{children}</ScreenCtx>;
}
