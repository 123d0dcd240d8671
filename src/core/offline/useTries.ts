import { useEffect } from 'react';
import type { LiveStore } from '../liveStore';
import { ownWork } from '../session/ownWork';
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
