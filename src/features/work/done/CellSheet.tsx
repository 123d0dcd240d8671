import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLeaveGuard } from '@/core/leaving';
import { type LiveStore, useLive } from '@/core/liveStore';
import { decimalParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import type { WorkUnit } from '@/steel/workRecords';
import { TrText } from '@/ui/TrText';
import { stateOf, type WorkChange } from '../units/changes';
import { workMany, workPct } from '../units/model';
import type { WorkColumn } from '../units/records';
import { PercentButtons } from './PercentButtons';
import { pieceNo, piecesTitle } from './setting';

export type Cell = { unit: WorkUnit; column: WorkColumn; piece: number };

type Props = {
  store: LiveStore<Cell | null>;
  onSave: (change: WorkChange) => void;
  onPieces: (unit: WorkUnit) => void;
};

/** How far a step is. It shows for the cell in the store. */
export function CellSheet({ store, ...props }: Props) {
  const cell = useLive(store);
  return cell && <OpenSheet cell={cell} onClose={() => store.write(null)} {...props} />;
}

function OpenSheet({ cell, onSave, onPieces, onClose }: Omit<Props, 'store'> & { cell: Cell; onClose: () => void }) {
  const { unit, column, piece } = cell;
  const [first] = useState(() => String(Math.round(workPct(unit, column.key, piece))));
  const [typed, setTyped] = useState(first);
  const isAll = !piece && workMany(unit);

  // An emptied field is no 0: that would take back what was done.
  const entered = decimalParse(typed) ?? Number.NaN;
  const isValid = !Number.isNaN(entered);
  // What was only shown isn't saved: it is rounded, and may be the mean of pieces that differ.
  const isTyped = isValid && typed !== first;
  const leave = useLeaveGuard(isTyped);

  function saveTyped() {
    if (isTyped) save(Math.min(100, Math.max(0, Math.round(entered))));
    else if (isValid) onClose();
  }

  function save(v: number) {
    onClose();
    onSave({ key: unit.key, sk: column.key, ks: piece ? [piece] : null, v, seen: stateOf(unit, column.key) });
  }

  return (
    <Sheet visible title={dotted(pieceNo(unit, piece), column.name)} onClose={() => leave(onClose)}>
      {isAll && <TrText style={WT.text}>{wt('hg.all_units', { n: unit.n })}</TrText>}
      <PercentButtons onPress={save} isTyped={isTyped} />
      <Row style={styles.typed}>
        <TextField
          label={wt('hg.pct')}
          value={typed}
          onChangeText={setTyped}
          keyboardType="decimal-pad"
          selectTextOnFocus
          onSubmitEditing={saveTyped}
          style={styles.field}
        />
        <Button kind={isTyped ? 'pri' : undefined} title={wt('hg.ok')} disabled={!isValid} onPress={saveTyped} />
      </Row>
      {isAll && (
        <View>
          <Button
            title={piecesTitle(unit)}
            onPress={() =>
              leave(() => {
                onClose();
                onPieces(unit);
              })
            }
          />
        </View>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  typed: { alignItems: 'flex-end' },
  field: { flex: 1 },
});
