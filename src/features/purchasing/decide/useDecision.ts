import { useRef, useState } from 'react';
import { say } from '@/core/dialogs';
import { NetError } from '@/core/server/request';
import type { Draft } from '@/core/useDraft';
import { useSheet } from '@/shared/forms/useSheet';
import { inWords } from '../fault';
import type { PurchaseBoot, PurchaseDetailRecord, PurchaseRow } from '../records';
import { changedMeanwhile } from '../rules/guarded';
import type { answered } from '../rules/supplierNames';
import type { Outcome, SupplierQuestion } from './asSeen';

/** What every sheet gets in which something is decided about a request. */
export type DecisionProps = {
  record: PurchaseDetailRecord;
  boot: PurchaseBoot;
  /** Of the page that shows both. */
  query: { busy: boolean; change<R>(request: () => Promise<R>): Promise<R | undefined> };
  /** With what to tell the user; the page has been loaded again by then. */
  onDone: (message: string) => void;
  onClose: () => void;
};

export type Answer = NonNullable<ReturnType<typeof answered>>;

export type Decision = {
  /** With the answer, when the server has asked about the supplier. */
  send: (answer?: Answer) => Promise<Outcome>;
  /** Whether a record that has changed holds this very decision. */
  isIn: (now: PurchaseRow, answer?: Answer) => boolean;
  /** Tells that it is done. */
  message: string;
  /** Why it can't be done with a record that has changed. */
  whyNot?: (now: PurchaseDetailRecord) => string;
};

/** Sends what is typed in a sheet: once, and only about a request that is still as the user sees it. */
export function useDecision<T extends object>({ query, onDone, onClose }: DecisionProps, draft: Draft<T>) {
  const [asked, ask, closeQuestion] = useSheet<{ question: SupplierQuestion; decision: Decision }>();
  const [hasChanged, setChanged] = useState(false);
  const wasLost = useRef(false);

  async function submit(decision: Decision, answer?: Answer): Promise<object | undefined> {
    const outcome = await inWords(query.change(() => decision.send(answer))).catch(error => {
      wasLost.current ||= error instanceof NetError;
      throw error;
    });
    if (outcome === undefined) return undefined;
    if (outcome && 'ask' in outcome) {
      ask({ question: outcome, decision });
      return undefined;
    }
    if (outcome && !(wasLost.current && decision.isIn(outcome.row, answer))) {
      closeQuestion();
      setChanged(true);
      const reason = decision.whyNot?.(outcome) ?? changedMeanwhile();
      if (!answer) throw new Error(reason);
      // The sheet with the question, which would show it, is closing.
      await say(reason);
      return undefined;
    }
    return {};
  }

  async function decide(decision: Decision, answer?: Answer) {
    if (!(await draft.save(() => submit(decision, answer)))) return;
    onDone(decision.message);
    onClose();
  }

  return {
    decide,
    asked,
    closeQuestion,
    hasChanged,
    isBusy: query.busy,
    close: () => !query.busy && draft.leave(onClose),
  };
}
