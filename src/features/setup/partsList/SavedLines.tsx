import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { unitLabel } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { BomLine, BomRecord } from './records';
import { amountOf } from './rules';

/** All lines of the parts list, which may be 20,000: typing another one leaves them alone. */
export const SavedLines = memo(function SavedLines({ bom: { rows, types, stages } }: { bom: BomRecord }) {
  const typeNames = useMemo(() => new Map(types.map(({ key, name }) => [key, name])), [types]);
  const stageNames = useMemo(() => new Map(stages.map(({ code, name }) => [code, name])), [stages]);

  function draw(line: BomLine, place: number) {
    const { id, code, name, qty, type_key, stage, note } = line;
    const { value, digits, unit } = amountOf(line);
    return (
      <View key={id} style={[styles.row, place > 0 && styles.line]}>
        <View style={styles.head}>
          <TrText style={[WT.bodyB, styles.name]}>{dotted(code, name)}</TrText>
          <TrText style={WT.bodyB}>{`${numberText(toNumber(qty))} ×`}</TrText>
        </View>
        <TrText style={WT.text}>
          {dotted(
            typeNames.get(type_key) ?? type_key,
            note,
            // Not known is not 0.
            value !== 0 && `${numberText(value, digits)} ${unitLabel(unit)}`,
          )}
        </TrText>
        <TrText style={WT.cap}>{stageNames.get(stage) || stage || wt('kur.bom.stage_none')}</TrText>
      </View>
    );
  }

  return (
    <Panel title={wt('kur.bom.grid_t')} flush>
      <LongRows rows={rows} draw={draw} />
    </Panel>
  );
});

const styles = StyleSheet.create({
  row: { gap: 1, paddingHorizontal: 16, paddingVertical: 10 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  head: { flexDirection: 'row', gap: 12 },
  name: { flex: 1 },
});
