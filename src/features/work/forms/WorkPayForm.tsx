import { memo, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { n0, sum } from '@/core/figures';
import { decimalParse, decimalText, num } from '@/core/numbers';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { LongRows } from '@/kit/LongRows';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { workPercent } from '../units/prefs';
import { type PayWeightRow, type PayWeightsBody, readPayWeights } from './records';

type Props = { pid: number; onClose: () => void; onDone: (message: string) => void };

/** What is in the fields, by part. */
type Shares = Record<string, string>;

const keyOf = ({ kind, id }: PayWeightRow) => `${kind}|${id}`;
const stored = (rows: readonly PayWeightRow[] = []): Shares =>
  Object.fromEntries(rows.map(row => [keyOf(row), decimalText(row.w)]));

/** What each part counts, where people decide that. */
export function WorkPayForm({ pid, onClose, onDone }: Props) {
  const q = useData(() => api(`/api/steps.php?a=weights&pid=${pid}`).then(readPayWeights), [pid]);
  const rows = q.data?.rows;
  const record = useMemo(() => stored(rows), [rows]);
  const { values, newer, edit, drop, saveOver, leave } = useDraft<Shares>(`shares ${pid}`, record);
  const total = sum(Object.values(values), text => n0(decimalParse(text)));

  async function saveShares() {
    await saveOver({
      look: q.look,
      read: now => stored(now.rows),
      send(shares, _, { rows }) {
        const items = rows.map(row => ({ kind: row.kind, id: row.id, w: shares[keyOf(row)] ?? '' }));
        return api(`/api/steps.php?a=weights_save&pid=${pid}`, { items } satisfies PayWeightsBody);
      },
    });
    onDone(wt('common.saved'));
  }

  // The rows hold the same functions for good: typing draws one of them.
  const latest = useRef({ edit, drop });
  latest.current = { edit, drop };
  const actions = useRef({
    onType: (key: string, text: string) => latest.current.edit({ [key]: text }),
    onDrop: (key: string) => latest.current.drop([key]),
  }).current;

  return (
    <Sheet
      visible
      title={wt('hg.man_enter')}
      sub={wt('hg.pay_hint')}
      onClose={() => leave(onClose)}
      actions={rows ? [{ label: wt('common.save'), primary: true, onPress: saveShares }] : []}
      foot={
        rows && (
          <TrText style={[WT.bodyB, { color: Math.abs(total - 100) > 0.05 ? W.red : W.ok }]}>
            {wt('hg.pay_sum', { p: workPercent(total) })}
          </TrText>
        )
      }
    >
      <Gate q={q}>
        {({ rows }) => (
          <LongRows
            gap={12}
            rows={rows}
            draw={row => {
              const key = keyOf(row);
              return <Share key={key} row={row} text={values[key] ?? ''} newer={newer[key]} {...actions} />;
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
          <TrText style={WT.r}>{dotted(descr, type, `${num(n0(kg))} kg`)}</TrText>
        </View>
        <TextField
          accessibilityLabel={`${no} ${wt('hg.share')}`}
          value={text}
          onChangeText={typed => onType(keyOf(row), typed)}
          keyboardType="decimal-pad"
          selectTextOnFocus
          left={<TrText style={WT.r}>%</TrText>}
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
