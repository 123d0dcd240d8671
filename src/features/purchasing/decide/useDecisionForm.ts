import { isSame } from '@/core/isSame';
import { useTries } from '@/core/offline/useTries';
import type { Draft } from '@/core/useDraft';
import { useSheet } from '@/kit/useSheet';
import type { SupplierQuestion } from '../records';
import type { Answer } from '../rules/supplierNames';
import type { Deed, PurchaseQuery, ShownPurchase } from './changeAsSeen';
import { useSeenRequest } from './useSeenRequest';

/** What every sheet gets in which something is decided about a request. */
export type DecisionProps = ShownPurchase & {
  query: PurchaseQuery;
  /** With what to tell the user; the page has been loaded again by then. */
  onDone: (message: string) => void;
  onClose: () => void;
};

type Reply = { ok?: boolean } | SupplierQuestion;

type Asked = { question: SupplierQuestion; answer: (answer?: Answer) => void };

/** Sends what is typed in a sheet: once, and only about a request that is still as the user has seen it. */
export function useDecisionForm<T extends object>(
  { record, boot, query, onDone, onClose }: DecisionProps,
  draft: Draft<T>,
  operation: string,
) {
  const { hasChanged, see, change: changeSeen } = useSeenRequest({ record, boot, query });
  const [asked, ask, closeQuestion] = useSheet<Asked>();
  const tries = useTries<Partial<T>>(`purchase ${operation} ${record.row.id}`, draft.isDirty);

  /** What has gone out last, if its answer was lost: the request may show it by now. */
  const unheard = () => tries.unheard().at(-1);

  /** Not all that is typed can be found in the request, so only what was sent before passes for done. */
  async function change(typed: Partial<T>, { wanted, ...deed }: Omit<Deed<Reply>, 'shown' | 'query' | 'operation'>) {
    const sent = unheard();
    const isRepeated = !!sent && isSame({ ...sent, ...typed }, sent);
    const reply = await changeSeen<Reply>({
      ...deed,
      operation,
      wanted: isRepeated ? wanted : undefined,
      keep: request => tries.send(typed, request),
    });
    if (reply === null) tries.forget();
    return reply;
  }

  /** Sends it again with the answer, when the server has asked about the supplier. */
  async function orAsked<R extends object | null | undefined>(reply: R, again: (answer: Answer) => Promise<R>) {
    if (!reply || !('ask' in reply && reply.ask)) return reply;
    const answer = await new Promise<Answer | undefined>(resolve => {
      ask({ question: reply as SupplierQuestion, answer: resolve });
    });
    return answer && again(answer);
  }

  return {
    change,
    orAsked,
    see,
    unheard,
    /** `send` gives undefined when it isn't done. What is typed in other fields than these is kept. */
    async decide(
      message: string,
      send: (typed: Partial<T>) => Promise<object | null | undefined>,
      fields?: readonly (keyof T)[],
    ) {
      if ((await draft.save(send, fields)) === undefined) return;
      draft.drop(fields);
      onDone(message);
      onClose();
    },
    asked,
    answer(answer?: Answer) {
      closeQuestion();
      asked?.answer(answer);
    },
    hasChanged,
    isBusy: query.busy,
    close: () => !query.busy && draft.leave(onClose),
  };
}
