import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { ReasonSheet } from '@/kit/ReasonSheet';
import { useLatest } from '@/shared/forms/useLatest';
import type { Purchases } from './usePurchases';

type Props = { ids: number[]; purchases: Purchases; onDone: (message: string) => void; onClose: () => void };

/** Rejects several requests for the same reason. */
export function RejectSheet({ ids, purchases, onDone, onClose }: Props) {
  const { reject, query } = purchases;
  // The list behind the sheet may load again.
  const [shown, onNews] = useState(query.data?.rows ?? []);
  const isShown = useLatest(true);

  async function send(reason: string) {
    const result = await reject({ ids, shown, reason, onNews, isShown: () => !!isShown.current });
    if (!result) return undefined;
    const { done, skipped } = result;
    const left = skipped ? ` ${wt('p5.buy.rej_many_skip', { n: skipped })}` : '';
    onDone(wt('p5.buy.rej_many_ok', { n: done }) + left);
    return result;
  }

  return (
    <ReasonSheet
      isDanger
      of={`purchases ${ids}`}
      title={wt('p5.buy.rej_sel')}
      sub={wt('p5.buy.rej_many_q', { n: ids.length })}
      placeholder={wt('p5.buy.rej_many_ph')}
      button={wt('p5.buy.rej_sel')}
      most={255}
      onSend={send}
      onClose={onClose}
    />
  );
}
