import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { LongRows } from '@/kit/LongRows';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { PayWeightRow } from '../../setup/payWeights/records';
import { keyOf } from '../../setup/payWeights/rules';
import { usePayWeights } from '../../setup/payWeights/usePayWeights';
import { workPercent } from '../units/prefs';

type Props = { pid: number; onClose: () => void; onDone: (message: string) => void };

/** What each part counts, where people decide that. */
export function WorkPayForm({ pid, onClose, onDone }: Props) {
  const { query, textOf, newer, save, leave, actions, weights } = usePayWeights(pid);
  const { total } = weights;

  async function saveShares() {
    await save();
    onDone(wt('common.saved'));
  }

  return (
    <Sheet
      visible
      title={wt('hg.man_enter')}
      sub={wt('hg.pay_hint')}
      onClose={() => leave(onClose)}
      actions={query.data ? [{ label: wt('common.save'), primary: true, onPress: saveShares }] : []}
      foot={
        query.data && (
          <TrText style={[WT.bodyB, { color: Math.abs(total - 100) > 0.05 ? W.red : W.ok }]}>
            {wt('hg.pay_sum', { p: workPercent(total) })}
          </TrText>
        )
      }
    >
      <Gate q={query}>
        {({ rows }) => (
          <LongRows
            gap={12}
            rows={rows}
            draw={row => {
              const key = keyOf(row);
              return <Share key={key} row={row} text={textOf(row)} newer={newer[key]} {...actions} />;
            }}
          />
        )}
      </Gate>
    </Sheet>
  );
}

type ShareProps = {
  row: PayWeightRow;
  text: string;
  /** What a colleague has entered meanwhile. */
  newer?: string;
  onType: (key: string, text: string) => void;
  onDrop: (key: string) => void;
};

const Share = memo(function Share({ row, text, newer, onType, onDrop }: ShareProps) {
  const { no, descr, type, kg } = row;
  return (
    <View style={styles.share}>
      <View style={styles.row}>
        <View style={styles.part}>
          <TrText style={WT.bodyB}>{no}</TrText>
          <TrText style={WT.note}>{dotted(descr, type, `${numberText(toNumber(kg))} kg`)}</TrText>
        </View>
        <TextField
          accessibilityLabel={`${no} ${wt('hg.share')}`}
          value={text}
          onChangeText={typed => onType(keyOf(row), typed)}
          keyboardType="decimal-pad"
          selectTextOnFocus
          left={<TrText style={WT.note}>%</TrText>}
          style={styles.field}
        />
      </View>
      <NewerNote text={newer} onDrop={() => onDrop(keyOf(row))} />
    </View>
  );
});

const styles = StyleSheet.create({
  share: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  part: { flex: 1 },
  field: { width: 110 },
});
