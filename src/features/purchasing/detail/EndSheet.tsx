import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { ReasonSheet } from '@/kit/ReasonSheet';
import { PresentState } from '../decide/PresentState';
import type { DecisionProps } from '../decide/useDecisionForm';
import { useSeenRequest } from '../decide/useSeenRequest';
import { incomingUnit } from '../receipt/units';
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
export function EndSheet({ end, onDone, onClose, ...shown }: Props) {
  const { record, boot } = shown;
  const { row } = record;
  const { operation, title, done, keptAs } = ENDS[end];
  const { change, hasChanged } = useSeenRequest(shown);

  async function send(reason: string) {
    const st = end === 'reject' ? 'rej' : toNumber(row.delivered_qty) > 0 ? 'recv' : 'can';
    const reply = await change({
      operation,
      body: ({ id, upd }) => ({ id, reason, seen: upd }),
      wanted: { st, [keptAs]: reason },
    });
    if (reply !== undefined) onDone(wt(done));
    return reply;
  }

  return (
    <ReasonSheet
      of={`purchase ${end} ${row.id}`}
      title={wt(title)}
      sub={dotted(row.no, row.title)}
      question={end === 'short' ? restText(row) : wt('p5.buy.reject_q')}
      placeholder={end === 'short' ? wt('p5.buy.ph.short') : undefined}
      button={wt(title)}
      onSend={send}
      onClose={onClose}
    >
      {hasChanged && <PresentState row={row} boot={boot} />}
    </ReasonSheet>
  );
}

function restText({ qty, unit, delivered_qty: delivered }: PurchaseRow): string {
  if (!isSet(delivered)) return wt('p5.buy.short_none_q');
  return wt('p5.buy.short_q', { r: shortNumber(toNumber(qty) - toNumber(delivered), 3), u: incomingUnit(unit) });
}
