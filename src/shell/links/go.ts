import { type Href, router } from 'expo-router';
import { signInTurn } from '@/core/server/signIn';
import { session } from '@/core/session/session';
import { contextPid, type Route } from '../nav/route';

type Target = Extract<Href, object>;

const SAME_TAP_MS = 1000;

let last = { to: '', at: 0 };

/** The router would keep what is opened now until somebody is there: a report of the last user would greet the next. */
function isNobodyHere() {
  const { ready, me } = session.read();
  return Number.isNaN(signInTurn()) || (ready && !me);
}

/** Opens a screen on top of this one; not once more for the second tap of a hasty thumb. */
export function push(target: Target) {
  if (isNobodyHere()) return;
  const tap = { to: JSON.stringify(target), at: Date.now() };
  if (tap.to === last.to && tap.at - last.at < SAME_TAP_MS && router.canGoBack()) return;
  last = tap;
  router.push(guarded(target));
}

/** Opens a screen in the place of this one. */
export const replace = (target: Target) => router.replace(guarded(target));

const guarded = (target: Target) => {
  const { pathname, params } = inProject(target);
  return { pathname, params: safeParams(params) } as Target;
};

/** A page stays with the project in which it was opened, whichever the user chooses in front of it. */
export function inProject<T extends Target>(target: T): T {
  const { pathname, params } = target;
  const pid = contextPid({ name: pathname.slice(1), params: { ...params } as Route['params'] }, session.read().pid);
  return pid ? { ...target, params: { ...params, pid: String(pid) } } : target;
}

/** The router decodes parameters a second time when a screen reads them, which would turn "%50" into "P". */
export const safeParams = (params: object = {}): Record<string, string | undefined> =>
  Object.fromEntries(Object.entries(params).map(([name, value]) => [name, value?.toString().replaceAll('%', '%25')]));
