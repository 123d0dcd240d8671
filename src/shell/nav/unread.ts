import { inTime, loadedStore } from '@/core/data/cache';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';

/** Unread notifications. */
const unread = loadedStore(0);

export const useUnread = () => useLive(unread);

export const setUnread = (count: unknown) => unread.write(Math.max(0, Number(count) || 0));

export async function refreshUnread(): Promise<number> {
  const reply = await inTime(api('/api/notify.php?a=count')).catch(() => null);
  if (reply) setUnread(reply.unread);
  return unread.read();
}
