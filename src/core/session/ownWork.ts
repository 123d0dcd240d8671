import { type LiveStore, liveStore } from '../liveStore';
import { session } from './session';

/** What belongs to a user is kept under his id, so that the next one on the phone doesn't see it. */
export const userId = () => session.read().me?.user.id ?? 0;

/**
 * Work in hand that the server doesn't have yet: a value for each user and key (a project's, a record's), in memory until
 * the app ends. It is still there when he comes back to the screen, changes the language or has had to sign in again.
 *
 *     const forms = ownWork<WaitingForm | null>(null);
 *     const form = forms(pid); // useLive(form), form.read(), form.write(next)
 *
 * What runs on after its screen is gone keeps hold of its store: by then another user may be signed in.
 */
export function ownWork<T>(none: T) {
  const stores = new Map<string, LiveStore<T>>();
  return (key: string | number): LiveStore<T> => {
    const own = `${userId()} ${key}`;
    const store = stores.get(own) ?? liveStore(none);
    stores.set(own, store);
    return store;
  };
}
