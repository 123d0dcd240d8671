import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { PurchaseQuote } from '../records';
import { presentQuote, quoteBody, quoteDraft, quoteFault } from '../rules/quote';
import { DecisionSheet } from './DecisionSheet';
import { QuoteForm } from './QuoteForm';
import { hasQuote } from './stored';
import { type DecisionProps, useDecision } from './useDecision';

/** Enters a supplier's quote, or a new price for one that is there. */
export function QuoteSheet({ chosen, ...props }: DecisionProps & { chosen?: PurchaseQuote }) {
  const { record, boot } = props;
  const { row } = record;
  const revised = chosen && presentQuote(row, chosen);
  const draft = useDraft(`purchase quote ${row.id} ${chosen?.id ?? 0}`, quoteDraft(row, revised));
  const decision = useDecision(props, draft, 'quote_add');
  const { values } = draft;

  function send() {
    const fault = quoteFault(values);
    if (fault) throw new Error(wt(...fault));
    return decision.decide({
      row,
      body: quoteBody(row, values),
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
      decision={decision}
      onSend={send}
    >
      <QuoteForm row={row} boot={boot} revised={revised} draft={draft} isLocked={decision.isBusy} />
    </DecisionSheet>
  );
}
