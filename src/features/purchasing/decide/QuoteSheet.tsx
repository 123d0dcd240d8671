// biome-ignore lint/plugin: a quote changes its request, which must stand as its user has seen it.
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import type { PurchaseQuote } from '../records';
import {
  presentQuote,
  type QuoteDraft,
  quoteBody,
  quoteDraft,
  quoteFault,
  quoteText,
  storedQuoteText,
} from '../rules/quote';
import { type Answer, registeredName } from '../rules/supplierNames';
import { DecisionSheet } from './DecisionSheet';
import { knownKeys, ownQuote } from './ownQuotes';
import { QuoteForm } from './QuoteForm';
import { type DecisionProps, useDecisionForm } from './useDecisionForm';

/** Enters a supplier's quote, or a new price for one that is there. */
export function QuoteSheet({ chosen, ...props }: DecisionProps & { chosen?: PurchaseQuote }) {
  const { record, boot, query } = props;
  const { row } = record;
  const revised = chosen && presentQuote(row, chosen);
  const name = useFormKey(`purchase quote ${row.id} ${chosen?.id ?? 0}`, !chosen);
  const draft = useDraft(name, quoteDraft(row, revised));
  const decision = useDecisionForm(props, draft, 'quote_add');
  const createOnce = useCreateOnce<string, object | null | undefined>(name, draft.isDirty);

  async function enter(typed: QuoteDraft, answer?: Answer): Promise<object | null | undefined> {
    const values = { ...typed, supplier: registeredName(boot.suppliers, typed.supplier) };
    const post = (revise = values.revise) =>
      decision.change({}, { body: now => ({ ...quoteBody(now, values), ...answer, revise }) });

    const text = quoteText(row, values);
    const reply = await createOnce({
      known: knownKeys(props),
      body: { text },
      send: post,
      async find(isMine) {
        const now = await query.look();
        const stored = ownQuote(now, row.id, storedQuoteText, isMine);
        if (!stored) return undefined;
        decision.see(now);
        const isAsTyped = storedQuoteText(row, stored) === text;
        return { reply: {}, amend: isAsTyped ? undefined : () => post(stored.id) };
      },
    });
    return decision.orAsked(reply, chosen => {
      draft.edit({ supplier: chosen.supplier });
      return enter({ ...values, supplier: chosen.supplier }, chosen);
    });
  }

  function send() {
    const fault = quoteFault(draft.values);
    if (fault) throw new Error(wt(...fault));
    return decision.decide(wt(revised ? 'p5.buy.q_revised' : 'p5.buy.quote_added'), () => enter(draft.values));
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
