import { createContext, useContext, useEffect, useRef } from 'react';
import { holdPage } from '@/platform/holdPage';
import { ask, confirm } from './dialogs';
import { liveStore } from './liveStore';
import { t } from './texts';

export type LeaveQuestion = { title: string; msg?: string; yes?: string };

/** The key of the screen around a component; empty outside the screens. */
export const ScreenCtx = createContext('');

export type Unsaved = {
  screen?: string;
  question?: LeaveQuestion;
  /** Called when the user gives it up. */
  forget?: () => void;
  /** Whether it waits for a line: then it may also stay as it is, and the shell leads back to it. */
  waits?: () => boolean;
  /** Waits for the answer to a save under way; true when nothing is unsaved then. */
  isSaved?: () => Promise<boolean>;
  /** What is typed, unless its form knows that it is being sent: tests refuse to let it out. */
  unsent?: () => object | null;
};

/** What would be lost if all screens went away now. */
export const unsaved = liveStore<readonly Unsaved[]>([]);
holdPage(() => unsaved.read().length > 0);

let isAsking = false;

/** Goes on if nothing of this is unsaved or the user gives it up. False when he stays. */
export async function leave(works: readonly Unsaved[], go: () => unknown): Promise<boolean> {
  if (works.length) {
    // A second tap would leave its question behind.
    if (isAsking) return false;
    isAsking = true;
    const isSaved = await Promise.all(works.map(work => work.isSaved?.()));
    const left = works.filter((_, i) => !isSaved[i]);
    const answer = !left.length || (await askFor(left));
    isAsking = false;
    if (!answer) return false;
    unsaved.write(unsaved.read().filter(work => !works.includes(work)));
    if (answer !== 'later') for (const work of left) work.forget?.();
  }
  await go();
  return true;
}

/** True for what its user gives up, "later" for what stays until there is a line, with all that belongs to it. */
function askFor(works: readonly Unsaved[]): Promise<boolean | 'later'> {
  const { title, msg, yes } = works[0]?.question ?? {
    title: t('Kaydedilmemiş değişiklik var.'),
    msg: t('Sizin girdikleriniz atılsın mı?'),
  };
  if (!works.some(({ waits }) => waits?.())) return confirm(title, msg, yes, true);
  return ask<boolean | 'later'>({
    title,
    msg: msg ?? '',
    buttons: [
      { text: t('Vazgeç'), value: false, kind: 'secondary' },
      { text: yes || t('Evet'), value: true, kind: 'danger' },
      { text: t('Sonra gönder'), value: 'later', kind: 'primary' },
    ],
  });
}

/** For what ends all screens at once. */
export const leaveAll = (go: () => unknown) => leave(unsaved.read(), go);

/**
 * Asks before unsaved work is lost: whatever would take its screen away is held back by itself. A way out that the screen
 * or sheet offers itself goes through the returned function.
 *
 *     const leave = useLeaveGuard(body !== '');
 *     <Sheet onClose={() => leave(onClose)} …>
 *     <Button onPress={() => leave(() => setDay(next))} …>
 *
 * `useDraft` brings it along.
 */
export function useLeaveGuard(
  isDirty: boolean,
  { question, forget, waits, isSaved, unsent }: Omit<Unsaved, 'screen'> = {},
) {
  const screen = useContext(ScreenCtx);
  const own = useRef<Unsaved>({}).current;
  Object.assign(own, { screen, question, forget, waits, isSaved, unsent });

  useEffect(() => {
    if (!isDirty) return;
    unsaved.write([...unsaved.read(), own]);
    return () => unsaved.write(unsaved.read().filter(work => work !== own));
  }, [isDirty]);

  return (go: () => unknown) => leave(isDirty ? [own] : [], go);
}

/** For a way out that the screen offers for all of its parts at once, such as its tabs. `hidden` names what is out of view. */
export function useLeaveScreen(hidden: () => readonly Unsaved[] = () => []) {
  const screen = useContext(ScreenCtx);
  return (go: () => unknown) => leave([...unsaved.read().filter(work => work.screen === screen), ...hidden()], go);
}
