import { useEffect, useRef, useState } from 'react';
import { failureOf } from '@/core/server/failure';
import { wt } from '@/core/server/webDict';

type Question = { answer: (reason: string) => void };

/** The user would rather not say why: what he meant to change is given up. */
export class Declined extends Error {}

/** Asks why an approved day is changed: the server takes such a change only with a reason. */
export function useReason() {
  const [question, setQuestion] = useState<Question | null>(null);
  /** Nobody answers once the screen is gone. */
  const screen = useRef({ isHere: true, question }).current;
  screen.question = question;
  useEffect(() => {
    screen.isHere = true;
    return () => {
      screen.isHere = false;
      screen.question?.answer('');
    };
  }, []);

  const ask = () =>
    new Promise<string>(resolve => {
      function answer(reason: string) {
        setQuestion(null);
        resolve(reason);
      }
      if (screen.isHere) setQuestion({ answer });
      else resolve('');
    });

  /** Sends a change, with a reason if one is known to be needed or the server says so. */
  async function withReason<R>(isNeeded: boolean, send: (reason?: string) => Promise<R>): Promise<R> {
    if (!isNeeded) {
      try {
        return await send();
      } catch (error) {
        if (failureOf(error).status !== 409) throw error;
      }
    }
    const reason = await ask();
    if (!reason) throw screen.isHere ? new Declined(wt('common.cancel')) : new Error(wt('common.cancel'));
    return send(reason);
  }

  return { question, withReason };
}
