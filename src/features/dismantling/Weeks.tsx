import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { DismantlingWeek } from './records';

/** What each week has brought; closed at first. */
export function Weeks({ weeks }: { weeks: readonly DismantlingWeek[] }) {
  const [isOpen, setOpen] = useState(false);
  const toggle = <Button kind="ghost" aria-expanded={isOpen} a11y={wt('dm.weeks')} onPress={() => setOpen(!isOpen)} />;
  return (
    <Panel flush compactHeader title={wt('dm.weeks')} extra={toggle}>
      {isOpen &&
        weeks.map(({ k, mon, kg, qty, n, h }) => (
          <View key={k} style={styles.week}>
            <TrText style={WT.bodyB}>
              {wt('dm.wk', { k: Number(k.split('W')[1]) })}
              <TrText style={WT.body}> {fmtD(mon)}</TrText>
            </TrText>
            <TrText style={WT.note}>
              {dotted(
                `${numberText(kg, 1)} kg`,
                `${wt('dm.col_qty')} ${numberText(qty)}`,
                `${wt('dm.wk_rows')} ${numberText(n)}`,
                `${wt('dm.wk_h')} ${toNumber(h) ? numberText(h, 1) : '—'}`,
              )}
            </TrText>
          </View>
        ))}
    </Panel>
  );
}

const styles = StyleSheet.create({
  week: { gap: 2, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
});
