import { useEffect } from 'react';
import type { LiveStore } from '../liveStore';
import { keptNames } from '../session/keptWork';
import { ownWork, userId } from '../session/ownWork';
import { mayBeDone } from './rules';

const tries = ownWork<readonly unknown[]>([], 'tries');

/** `useTries` for what has no form of its own, such as each of several files. */
export function triesOf<T>(form: string) {
  const own = tries(form) as LiveStore<readonly T[]>;
  return {
    unheard: own.read,
    /** It is known by now what became of them. */
    forget: () => own.write([]),
    async send<Reply>(what: T, request: () => Promise<Reply>): Promise<Reply> {
      const before = own.read();
      own.write([...before, what]);
      try {
        const reply = await request();
        // Nothing was sent.
        own.write(reply === undefined ? before : []);
        return reply;
      } catch (error) {
        if (!mayBeDone(error)) own.write(before);
        throw error;
      }
    },
  };
}

/**
 * Two new records may wait with the same words, each in a form of its own: nobody can tell whose it is that the server has.
 * Both go out again, rather twice than never.
 */
export function forgetAlike(form: string, text: string) {
  const start = `tries ${userId()} `;
  const forms = keptNames().flatMap(name => (name.startsWith(start) ? name.slice(start.length) : []));
  const others = forms
    .filter(other => other !== form && kindOf(other) === kindOf(form))
    .map(other => triesOf<{ body?: { text?: string } }>(other))
    .filter(({ unheard }) => unheard().some(({ body }) => body?.text === text));
  for (const other of others) other.forget();
  if (others.length) triesOf(form).forget();
}

/** As `useFormKey` has made their keys. */
const kindOf = (form: string) => form.split('#')[0];

/**
 * What a form has sent without hearing what became of it: the answer got lost, or the app ended before. It may have been
 * carried out all the same. A form that opens with nothing typed is about something else.
 */
export function useTries<T>(form: string, isTyped: boolean) {
  const own = triesOf<T>(form);
  useEffect(() => {
    if (!isTyped) own.forget();
  }, []);
  return own;
}
