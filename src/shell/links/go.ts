import { type Href, router } from 'expo-router';

type Target = Extract<Href, object>;

/** Opens a screen on top of this one. */
export const push = (target: Target) => router.push(guarded(target));

/** Opens a screen in the place of this one. */
export const replace = (target: Target) => router.replace(guarded(target));

/** The router decodes parameters a second time when a screen reads them, which would turn "%50" into "P". */
function guarded({ pathname, params = {} }: Target) {
  const safe = Object.entries(params).map(([name, value]) => [name, value?.toString().replaceAll('%', '%25')]);
  return { pathname, params: Object.fromEntries(safe) } as Target;
}
