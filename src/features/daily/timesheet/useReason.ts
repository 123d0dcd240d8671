import { useState } from 'react';
import { wt } from '@/core/server/webDict';

type Question = { answer: (reason: string) => void };

/** Asks why an approved day is changed: the server takes such a change only with a reason. */
export function useReason() {
  const [question, setQuestion] = useState<Question | null>(null);

  const ask = () =>
    new Promise<string>(resolve => {
      function answer(reason: string) {
        setQuestion(null);
        resolve(reason);
      }
      setQuestion({ answer });
    });

  /** Sends a change, with a reason if one is known to be needed or the server says so. */
  async function withReason<R>(isNeeded: boolean, send: (reason?: string) => Promise<R>): Promise<R> {
    if (!isNeeded) {
      try {
        return await send();
      } catch (error) {
        if ((error as { status?: number }).status !== 409) throw error;
      }
    }
    const reason = await ask();
    if (!reason) throw new Error(wt('common.cancel'));
    return send(reason);
  }

  return { question, withReason };
}
