import { useEffect, useMemo } from 'react';
import { drafts, NOTHING } from './formMemory';
import { wantedWork } from './frontPage';
import { useLive } from './liveStore';
import { newId } from './newId';
import { keptNames, waitingWork } from './session/keptWork';
import { userId } from './session/ownWork';

const workOf = (key: string) => `form ${userId()} ${key}`;

/**
 * The key of a new record's form. It begins empty also while an older one waits in its closed sheet, which the shell opens
 * again: then it has a key of its own. `isNext` is false where there is no other one, such as for a stored record.
 */
export function useFormKey(key: string, isNext = true): string {
  const ownKey = useMemo(() => (isNext ? keyOfNext(key) : key), [key, isNext]);
  useEffect(() => {
    if (wantedWork.read().startsWith(workOf(ownKey))) wantedWork.write('');
  }, [ownKey]);
  return ownKey;
}

function keyOfNext(key: string): string {
  const start = workOf(key);
  // A form's photos have its key and a word of their own.
  const endsOf = (names: string[]) =>
    names.flatMap(name =>
      name.startsWith(start) ? (/^(#\w+)?(?= |$)/.exec(name.slice(start.length))?.[0] ?? []) : [],
    );
  const waiting = endsOf(Object.entries(waitingWork.read()).flatMap(([name, { sheet }]) => (sheet ? name : [])));
  const [wanted] = endsOf([wantedWork.read()]);
  // The app may have ended while it was typed.
  const begun = endsOf(keptNames()).find(end => !waiting.includes(end) && drafts(key + end).read() !== NOTHING);
  return key + (wanted ?? begun ?? (waiting.includes('') ? `#${newId()}` : ''));
}

/** The forms that wait and whose keys begin like this: what follows in their keys. */
export function useWaitingForms(start: string): string[] {
  const own = workOf(start);
  return Object.keys(useLive(waitingWork)).flatMap(name => (name.startsWith(own) ? name.slice(own.length) : []));
}
