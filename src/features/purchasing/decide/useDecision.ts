import { useState } from 'react';
import type { DataQuery } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { useTries } from '@/core/offline/useTries';
import { inWords } from '@/core/server/refusals';
import type { Draft } from '@/core/useDraft';
import { useSheet } from '@/kit/useSheet';
import type { PurchaseBoot, PurchaseDetailRecord, PurchaseRow } from '../records';
import { type Change, changeAsSeen, type SupplierQuestion, whyNot } from '../rules/guarded';
import type { answered } from '../rules/supplierNames';

/** A request, and what its place offers for it. */
export type ShownPurchase = { record: PurchaseDetailRecord; boot: PurchaseBoot };

/** What every sheet gets in which something is decided about a request. */
export type DecisionProps = ShownPurchase & {
  /** Of the page that shows both. */
  query: Pick<DataQuery<ShownPurchase>, 'busy' | 'change'>;
  /** With what to tell the user; the page has been loaded again by then. */
  onDone: (message: string) => void;
  onClose: () => void;
};

export type Answer = NonNullable<ReturnType<typeof answered>>;

export type Decision = {
  /** The request as the user sees it. */
  row: PurchaseRow;
  body: object;
  /** Whether a request holds this very decision; with the answer, when the server has asked about the supplier. */
  isIn: (row: PurchaseRow, answer?: Answer) => boolean;
  /** Tells that it is done. */
  message: string;
};

/** Sends what is typed in a sheet: once, and only about a request that is still as the user sees it. */
export function useDecision<T extends object>(
  { record, query, onDone, onClose }: DecisionProps,
  draft: Draft<T>,
  change: Change,
) {
  const [asked, ask, closeQuestion] = useSheet<{ question: SupplierQuestion; decision: Decision }>();
  const [hasChanged, setChanged] = useState(false);
  /** What was typed when an answer was lost, and the request as it was: by now it may hold the decision. */
  const tries = useTries<{ row: PurchaseRow; typed: Partial<T> }>(`${change} ${record.row.id}`, draft.isDirty);

  /** Undefined when it isn't done. */
  async function submit(decision: Decision, typed: Partial<T>, answer?: Answer): Promise<object | undefined> {
    const { body, isIn } = decision;
    const unsure = tries.unheard().at(-1);
    const row = unsure?.row ?? decision.row;
    const send = <R>(request: () => Promise<R>) => tries.send({ row, typed }, request);
    const outcome = await inWords(query.change(() => changeAsSeen(change, row, { ...body, ...answer }, send)));
    if (outcome === undefined) return undefined;
    if (outcome && 'ask' in outcome) {
      ask({ question: outcome, decision });
      return undefined;
    }
    tries.forget();
    const isAsSent = unsure && isSame({ ...unsure.typed, ...typed }, unsure.typed);
    if (!outcome || (isAsSent && isIn(outcome.row, answer) && !isIn(row, answer))) return {};

    closeQuestion();
    setChanged(true);
    const reason = whyNot(change, outcome);
    if (!answer) throw new Error(reason);
    // The sheet with the question, which would show it, is closing.
    await say(reason);
    return undefined;
  }

  async function decide(decision: Decision, answer?: Answer) {
    if (!(await draft.save(typed => submit(decision, typed, answer)))) return;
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
