import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { W } from '@/kit/tables';
import type { Supplier } from '../records';
import { isSupplierOff } from './spend';
import type { Spend, SpendReply } from './useSpend';

type Props = {
  supplier: Partial<Supplier>;
  /** With which it can be merged. */
  others: Supplier[];
  spend: Spend;
  /** Asks before what was typed is given up. */
  leave: Draft<object>['leave'];
  onDone: () => void;
};

/** For a supplier that was entered twice, or that nobody buys from any more. */
export function SupplierAdmin({ supplier, others, spend, leave, onDone }: Props) {
  const { query, look, change } = spend;
  const [target, setTarget] = useState(0);
  // A colleague may have removed it since it was chosen.
  const kept = others.find(other => other.id === target);
  const { id, name } = supplier;
  const isOff = isSupplierOff(supplier);

  const send = (deed: () => Promise<SpendReply | null | undefined>) =>
    leave(async () => {
      if ((await deed()) !== undefined) onDone();
    });

  async function merge() {
    const question = `${wt('p5.buy.sup_merge_q', { a: name })} → ${kept?.name}`;
    if (!(await confirm(wt('p5.buy.sup_merge'), question, wt('p5.buy.sup_merge_btn'), true))) return;
    await send(() =>
      decide({
        shown: query.data,
        look,
        find: now => now?.suppliers.find(each => each.id === id),
        wanted: null,
        // What was bought there goes on with the other one.
        besides: ['sum', 'cnt', 'last', 't'],
        send: () => change('sup_merge', { from: id, to: target }),
      }),
    );
  }

  return (
    <View style={styles.block}>
      {others.length > 0 && (
        <>
          <Select
            label={wt('p5.buy.sup_merge')}
            options={[[0, '—'], ...others.map(other => [other.id ?? 0, other.name] as const)]}
            value={kept ? target : 0}
            onChange={setTarget}
          />
          <Button title={wt('p5.buy.sup_merge_btn')} disabled={query.busy || !kept} onPress={merge} />
        </>
      )}
      <Button
        title={wt(isOff ? 'p5.buy.sup_act' : 'p5.buy.sup_deact')}
        disabled={query.busy}
        onPress={() => send(() => change('sup_active', { id, on: isOff ? 1 : 0 }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 10, paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln } });
