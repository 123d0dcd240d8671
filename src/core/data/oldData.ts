import { useContext, useEffect } from 'react';
import { ScreenCtx } from '../leaving';
import { liveStore, useLive } from '../liveStore';

type Shown = { screen: string; at: number };

/** What the screens show for want of a line, and when that was loaded. */
const shown = liveStore<readonly Shown[]>([]);

/** Tells the shell that its screen shows data of that time. */
export function useOldData(at?: number) {
  const screen = useContext(ScreenCtx);
  useEffect(() => {
    if (!at) return;
    const own = { screen, at };
    shown.write([...shown.read(), own]);
    return () => shown.write(shown.read().filter(each => each !== own));
  }, [at]);
}

/** The time of the oldest data on the screen around; undefined when the server has just sent them all. */
export function useOldest(): number | undefined {
  const screen = useContext(ScreenCtx);
  const times = useLive(shown).flatMap(each => (each.screen === screen ? each.at : []));
  return times.length ? Math.min(...times) : undefined;
}
