import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { PayWeightRow } from './records';
import { keyOf, sharePercent, shareText } from './rules';
import { usePayWeights } from './usePayWeights';

type Props = {
  pid: number;
  /** A completed project is only read. */
  isOver: boolean;
  onClose: () => void;
  onDone: () => void;
};

/** What each part counts in the project; what is left empty counts by its weight. */
export function ScopeWeights({ pid, isOver, onClose, onDone }: Props) {
  const { query, textOf, newer, edit, save, leave, actions, weights } = usePayWeights(pid);
  const { total, rest, warning, rows: figures } = weights;
  const mayEdit = !!query.data?.can_write && !isOver;

  const fill = (share: (i: number) => string) =>
    edit(Object.fromEntries((query.data?.rows ?? []).map((row, i) => [keyOf(row), share(i)])));

  async function saveShares() {
    await save();
    onDone();
  }

  return (
    <Sheet
      visible
      title={wt('kur.st.w_t')}
      sub={wt('kur.st.w_h')}
      onClose={() => leave(onClose)}
      actions={mayEdit ? [{ label: wt('kur.save'), primary: true, onPress: saveShares }] : []}
      foot={
        query.data && (
          <>
            <TrText style={WT.bodyB}>{wt('kur.st.w_sum', { n: numberText(total, 1) })}</TrText>
            {!!warning && <TrText style={[WT.note, styles.wrong]}>{wt(warning, { n: numberText(rest, 1) })}</TrText>}
          </>
        )
      }
    >
      <Gate q={query}>
        {({ rows }) => (
          <>
            {mayEdit && (
              <Row>
                <Button title={wt('kur.st.w_fill')} onPress={() => fill(i => shareText(figures[i]?.kgShare))} />
                <Button title={wt('kur.st.w_clear')} onPress={() => fill(() => '')} />
              </Row>
            )}
            <LongRows
              gap={12}
              rows={rows}
              draw={(row, i) => {
                const { kgShare, counts, isByWeight } = figures[i] ?? {};
                const key = keyOf(row);
                return (
                  <Share
                    key={key}
                    row={row}
                    text={textOf(row)}
                    byWeight={sharePercent(kgShare)}
                    counts={dotted(sharePercent(counts), isByWeight && wt('kur.st.w_bykg'))}
                    newer={newer[key]}
                    mayEdit={mayEdit}
                    {...actions}
                  />
                );
              }}
            />
          </>
        )}
      </Gate>
    </Sheet>
  );
}

type ShareProps = {
  row: PayWeightRow;
  text: string;
  byWeight: string;
  counts: string;
  /** What a colleague has entered meanwhile. */
  newer?: string;
  mayEdit: boolean;
  onType: (key: string, text: string) => void;
  onDrop: (key: string) => void;
};

const Share = memo(function Share({ row, text, byWeight, counts, newer, mayEdit, onType, onDrop }: ShareProps) {
  const { no, descr, type, kg } = row;
  return (
    <View style={styles.share}>
      <View style={styles.row}>
        <View style={styles.part}>
          <TrText style={WT.bodyB}>{no}</TrText>
          <TrText style={WT.note}>{dotted(descr, type)}</TrText>
          <TrText style={WT.note}>{`${numberText(toNumber(kg))} kg · ${wt('kur.st.w_kgp')}: ${byWeight}`}</TrText>
          <TrText style={WT.text}>{`${wt('kur.st.w_eff')}: ${counts}`}</TrText>
        </View>
        <TextField
          accessibilityLabel={`${wt('kur.st.w_pay')}: ${no}`}
          placeholder={wt('kur.st.w_bykg')}
          value={text}
          onChangeText={typed => onType(keyOf(row), typed)}
          keyboardType="decimal-pad"
          selectTextOnFocus
          editable={mayEdit}
          style={styles.field}
        />
      </View>
      <NewerNote text={newer} onDrop={() => onDrop(keyOf(row))} />
    </View>
  );
});

const styles = StyleSheet.create({
  share: { gap: 8, paddingBottom: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  part: { flex: 1 },
  field: { width: 120 },
  wrong: { color: W.red },
});
