import { useEffect } from 'react';
import { inTime } from '@/core/data/cache';
import { store } from '@/core/deviceStore';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { session, setPid } from '@/core/session/session';
import { useSession } from '@/core/session/useSession';
import { pushProjectId } from '@/platform/appInfo';
import * as push from '@/platform/push';
import { C } from '@/ui/theme';
import { isOutside } from '../links/documents';
import { openHref } from '../links/openHref';
import { refreshUnread, setUnread } from './unread';

try {
  push.showInForeground();
} catch {
  // A phone without the push service still has everything else.
}

export type Registration =
  { ok: true } | { ok: false; why: 'denied' | 'noproject' } | { ok: false; why: 'error'; msg: string };

/** Tells the server where to send this phone's notifications; with `ask` the user is asked for the permission. */
export async function registerNative(ask = true): Promise<Registration> {
  try {
    await push.makeChannel('TAVIK', C.ind);
    if (!(await push.isAllowed(ask))) return { ok: false, why: 'denied' };
    if (!pushProjectId) return { ok: false, why: 'noproject' };
    await api('/api/notify.php?a=expo_token', { token: await push.pushToken(), platform: 'android' });
    return { ok: true };
  } catch (error) {
    return { ok: false, why: 'error', msg: messageOf(error) };
  }
}

const isPage = (route: string) => /\.php(?=[?#]|$)/.test(route) && !isOutside(route);

/** One slash, plain path segments, at most a query: nothing that could lead out of the app. */
const isAppPath = (route: string) => /^\/(?![/\\])[\w/-]*(\?[^#\s]*)?$/.test(route);

/** Opens what a notification speaks of, in its project; the list of notifications when it names nothing known. */
export function openRoute(route?: unknown, pid?: unknown) {
  if (session.read().me?.projects.some(({ id }) => id === Number(pid))) setPid(Number(pid));
  const target = String(route || '').replace(/^\/app(?=\/)/, '');
  openHref(isPage(target) || isAppPath(target) ? target : '/notifications');
}

const TAPPED = 'tavik_tapped';
let lastTapped = '';

/**
 * The system may deliver one tap twice: as what started the app, and as a tap. It also does so each time the app starts
 * anew by itself, such as for another theme.
 */
async function openTapped({ id, data }: push.PushMessage) {
  if (!data.route || id === lastTapped || id === store.getNow(TAPPED)) return;
  lastTapped = id;
  store.set(TAPPED, id);
  openRoute(data.route, data.pid);
  if (!data.id) return;
  const reply = await inTime(api('/api/notify.php?a=read', { ids: [data.id] })).catch(() => null);
  if (reply) setUnread(reply.unread);
}

const POLL_MS = 60_000;
let users = 0;
let stop = () => {};

function start() {
  refreshUnread();
  registerNative();
  push.launchedBy().then(
    tap => tap && openTapped(tap),
    () => {},
  );
  const poll = setInterval(refreshUnread, POLL_MS);
  const ends = [push.onTapped(openTapped), push.onReceived(refreshUnread)];
  return () => {
    clearInterval(poll);
    for (const end of ends) end();
  };
}

/** Keeps the phone registered and the unread count fresh while a user is signed in, however many headers call it. */
export function useNotifySetup() {
  const user = useSession().me?.user.id;
  useEffect(() => {
    if (!user) return;
    if (users++ === 0) stop = start();
    else refreshUnread();
    return () => {
      if (--users === 0) stop();
    };
  }, [user]);
}
