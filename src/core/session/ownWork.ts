import { say } from '../dialogs';
import { type LiveStore, liveStore } from '../liveStore';
import { t } from '../texts';
import { hadFiles, keepWork, keptWork, tellWaiting, type Waiting, waitingWork } from './keptWork';
import { session } from './session';

/** What belongs to a user is kept under his id, so that the next one on the phone doesn't see it. */
export const userId = () => session.read().me?.user.id ?? 0;

/** Whether a list names the user himself: a colleague's record may have the same words as his. */
export const isMe = (name?: string | null) => !!name && name === session.read().me?.user.name;

let isToldOfFiles = false;

/** Once, when the first form is open: otherwise a delivery is booked without its photo. */
function tellOfFiles() {
  if (isToldOfFiles) return;
  isToldOfFiles = true;
  const msg = t('Uygulama kapandığı için seçtiğiniz fotoğraf ve dosyalar kalmadı. Lütfen yeniden ekleyin.');
  setTimeout(() => say(t('Yazdıklarınız duruyor'), msg), 0);
}

/** Each gives up a piece of work that an earlier run of the app has left: what was typed, and what waits to be sent. */
const revived = { typed: new Set<() => void>(), waiting: new Set<() => void>() };

/**
 * For a screen that keeps failing: an older version of the app may have left what this one can't draw. What waits to be
 * sent goes only when nothing else is left to blame.
 */
export function forgetRevived() {
  const works = revived.typed.size ? revived.typed : revived.waiting;
  for (const forget of works) forget();
  works.clear();
}

/** How to give up each work that a screen has opened, by its name on the phone. */
const opened = new Map<string, () => void>();

/** For entries whose page can't send them any more: their record is gone. */
export function forgetWaiting(name: string) {
  const forget = opened.get(name);
  if (forget) return forget();
  keepWork(name, null);
  tellWaiting(name);
}

/**
 * For a record that is deleted: what was entered in a page's sheets about it waits no more. `name` is that of `usePageSheet`;
 * `isMeant` looks at a sheet's subject, which may be days old. In doubt a form stays: its user can remove it himself.
 */
export function forgetSheets<Subject extends object>(name: string, isMeant = (_subject: Subject) => true) {
  for (const [work, { sheet, user }] of Object.entries(waitingWork.read())) {
    if (sheet?.name === name && user === userId() && isMeant(sheet.subject as Subject)) forgetWaiting(work);
  }
}

/**
 * Work in hand that the server doesn't have yet: a value for each user and key (a project's, a record's), in memory until
 * the app ends. It is still there when he comes back to the screen, changes the language or has had to sign in again.
 *
 * With a name of its own, `keptAs`, it is also on the phone, with its photos, and outlives the app for some days.
 * `toKeep` changes what can't outlive it, and gives `none` for what needn't.
 *
 *     const forms = ownWork<WaitingForm | null>(null);
 *     const form = forms(pid); // useLive(form), form.read(), form.write(next)
 *
 * `waits` is for entries that are done but unsent: the shell counts them and leads to their page, and as long as there are
 * any, nothing of their user expires.
 *
 * What runs on after its screen is gone keeps hold of its store: by then another user may be signed in.
 */
export function ownWork<T>(
  none: T,
  keptAs = '',
  toKeep = (value: T) => value,
  waits?: (value: T, key: string) => Omit<Waiting, 'user'> | null,
) {
  const stores = new Map<string, LiveStore<T>>();

  function open(user: number, key: string) {
    if (!keptAs) return liveStore(none);
    const name = `${keptAs} ${user} ${key}`;
    const waitsOf = (value: T) => {
      const waiting = value === none ? null : waits?.(value, key);
      return waiting ? { ...waiting, user } : undefined;
    };
    const kept = keptWork(name) as T | undefined;
    const store = liveStore(kept ? toKeep(kept) : none);
    store.watch(() => {
      const value = store.read() === none ? none : toKeep(store.read());
      keepWork(name, value === none ? null : value, waitsOf(value));
      tellWaiting(name, waitsOf(store.read()));
    });
    opened.set(name, () => store.write(none));
    if (kept) revived[waitsOf(store.read()) ? 'waiting' : 'typed'].add(() => store.write(none));
    if (kept && hadFiles(name)) tellOfFiles();
    return store;
  }

  return (key: string | number): LiveStore<T> => {
    const user = userId();
    const own = `${user} ${key}`;
    const store = stores.get(own) ?? open(user, String(key));
    stores.set(own, store);
    return store;
  };
}
