import { fmtN, isSet, n0 } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { DecisionSheet } from '../decide/DecisionSheet';
import { type DecisionProps, useDecision } from '../decide/useDecision';
import type { PurchaseRow } from '../records';

const ENDS = {
  short: { operation: 'short_close', title: 'p5.buy.short_btn', done: 'p5.buy.short_ok', keptAs: 'short_closed' },
  reject: { operation: 'reject', title: 'p5.buy.reject', done: 'p5.buy.rejected', keptAs: 'reject' },
} as const;

type Props = DecisionProps & {
  /** The rest of an order that won't come, or a request that nobody orders. */
  end: keyof typeof ENDS;
};

/** Ends a request for a reason that others can read. */
export function ReasonSheet({ end, ...props }: Props) {
  const { record, boot, query } = props;
  const { row } = record;
  const { operation, title, done, keptAs } = ENDS[end];
  const draft = useDraft(`purchase ${end} ${row.id}`, { reason: '' });
  const decision = useDecision(props, draft, operation);

  function send() {
    const reason = draft.values.reason.trim();
    if (!reason) throw new Error(wt('p5.buy.err.why'));
    return decision.decide({
      row,
      body: { id: row.id, reason, seen: row.upd },
      isIn: now => now[keptAs] === reason,
      message: wt(done),
    });
  }

  return (
    <DecisionSheet {...{ record, boot, decision }} title={wt(title)} label={wt(title)} onSend={send}>
      <TrText style={WT.body}>{end === 'short' ? restText(row) : wt('p5.buy.reject_q')}</TrText>
      <TextField
        multiline
        label={wt('p5.buy.reason')}
        placeholder={end === 'short' ? wt('p5.buy.ph.short') : undefined}
        maxLength={500}
        editable={!query.busy}
        value={draft.values.reason}
        onChangeText={reason => draft.edit({ reason })}
      />
    </DecisionSheet>
  );
}

function restText({ qty, unit, delivered_qty: delivered }: PurchaseRow): string {
  if (!isSet(delivered)) return wt('p5.buy.short_none_q');
  return wt('p5.buy.short_q', { r: fmtN(n0(qty) - n0(delivered), 3), u: unit });
}
