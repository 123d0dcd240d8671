import { useEffect, useRef } from 'react';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import type { Purchases } from './usePurchases';

type Props = { ids: number[]; purchases: Purchases; onDone: (message: string) => void; onClose: () => void };

/** Rejects several requests for the same reason. */
export function RejectSheet({ ids, purchases, onDone, onClose }: Props) {
  const { query, reject } = purchases;
  const { values, edit, save, leave } = useDraft('purchases to reject', { reason: '' });
  const isShown = useRef(true);

  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  async function send() {
    if (!values.reason.trim()) throw new Error(wt('p5.buy.err.why'));
    const result = await save(() => reject(ids, values.reason, () => isShown.current));
    if (!result) return;
    const { done, skipped } = result;
    const left = skipped ? ` ${wt('p5.buy.rej_many_skip', { n: skipped })}` : '';
    onDone(wt('p5.buy.rej_many_ok', { n: done }) + left);
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('p5.buy.rej_sel')}
      sub={wt('p5.buy.rej_many_q', { n: ids.length })}
      onClose={() => !query.busy && leave(onClose)}
      actions={[{ label: wt('p5.buy.rej_sel'), kind: 'danger', onPress: send }]}
    >
      <TextField
        multiline
        label={wt('p5.buy.reason')}
        placeholder={wt('p5.buy.rej_many_ph')}
        maxLength={255}
        editable={!query.busy}
        value={values.reason}
        onChangeText={reason => edit({ reason })}
      />
    </Sheet>
  );
}
