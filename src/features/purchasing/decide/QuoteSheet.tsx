import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { PurchaseQuote } from '../records';
import { quoteBody, quoteDraft, quoteFault } from '../rules/quote';
import { sendAsSeen } from './asSeen';
import { DecisionSheet } from './DecisionSheet';
import { QuoteForm } from './QuoteForm';
import { hasQuote } from './stored';
import { type DecisionProps, useDecision } from './useDecision';

/** Enters a supplier's quote, or a new price for one that is there. */
export function QuoteSheet({ revised, ...props }: DecisionProps & { revised?: PurchaseQuote }) {
  const { record, boot } = props;
  const { row } = record;
  const draft = useDraft(`purchase quote ${row.id} ${revised?.id ?? 0}`, quoteDraft(row, revised));
  const decision = useDecision(props, draft);
  const { values } = draft;

  function send() {
    const fault = quoteFault(values);
    if (fault) throw new Error(wt(...fault));
    return decision.decide({
      send: answer => sendAsSeen(row, 'quote_add', { ...quoteBody(row, values), ...answer }),
      isIn: (now, answer) => hasQuote(now, { ...values, ...answer }),
      message: wt(revised ? 'p5.buy.q_revised' : 'p5.buy.quote_added'),
    });
  }

  return (
    <DecisionSheet
      record={record}
      boot={boot}
      title={wt(revised ? 'p5.buy.q_revise' : 'p5.buy.quote_add')}
      label={wt(revised ? 'p5.buy.q_rev_save' : 'p5.buy.quote_add')}
      right="quote"
      decision={decision}
      onSend={send}
    >
      <QuoteForm row={row} boot={boot} revised={revised} draft={draft} isLocked={decision.isBusy} />
    </DecisionSheet>
  );
}
