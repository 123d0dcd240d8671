import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import type { WorkUnit } from '@/steel/workRecords';
import { LARGE_LETTERS, useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { DONE, workDoneN, workMany, workPct } from '../units/model';
import { workPercent } from '../units/prefs';
import type { WorkColumn } from '../units/records';
import { type CardActions, pieceNo, type Setting } from './setting';

type Props = { setting: Setting; unit: WorkUnit; piece?: number; actions: CardActions };

/** The steps of a part or a piece, each to be pressed. */
export function WorkSteps({ setting, unit, piece = 0, actions }: Props) {
  // Enlarged, long names such as "Baustellenschweißen" need a line of their own.
  const size = useLetterScale() > LARGE_LETTERS && styles.line;
  return (
    <View style={styles.grid}>
      {setting.cols.map(column =>
        unit.off.includes(column.key) ? (
          <View key={column.key} style={[styles.cell, size, styles.off]}>
            <TrText style={WT.note}>{column.name}</TrText>
            <View style={[styles.figures, styles.wrapped]}>
              <TrText style={WT.cap}>{wt('hg.off')}</TrText>
              {!piece && setting.can.write && !unit.cancelled && (
                <Button sm title={wt('hg.scope_in')} onPress={() => actions.onScope(unit, column)} />
              )}
            </View>
          </View>
        ) : (
          <Cell key={column.key} column={column} {...{ setting, unit, piece, actions, size }} />
        ),
      )}
    </View>
  );
}

type CellProps = Required<Props> & { column: WorkColumn; size: StyleProp<ViewStyle> };

function Cell({ setting, unit, piece, column, actions, size }: CellProps) {
  const { key, name } = column;
  const pct = workPct(unit, key, piece);
  const isDone = pct >= DONE;
  const isLocked = setting.lock.includes(key);
  const isOff = !setting.can.write || isLocked || !!unit.cancelled;
  const value = workPercent(pct);
  const note = dotted(
    !piece && workMany(unit) && wt('hg.n_done', { a: workDoneN(unit, key), n: unit.n }),
    isLocked && wt('hg.q_lock'),
  );
  return (
    <Pressable
      role="button"
      aria-label={dotted(pieceNo(unit, piece), `${name}: ${value}`, isLocked && wt('hg.q_lock'))}
      disabled={isOff}
      onPress={() => actions.onCell(unit, column, piece)}
      style={({ pressed }) => [
        styles.cell,
        size,
        isDone && styles.done,
        isOff && !isDone && styles.disabled,
        pressed && styles.pressed,
      ]}
    >
      <TrText style={WT.text}>{name}</TrText>
      <View style={styles.figures}>
        <TrText style={[WT.cap, styles.note]}>{note}</TrText>
        <TrText style={[styles.value, isDone && styles.doneValue, !pct && styles.none]}>{value}</TrText>
      </View>
      {pct > 0 && !isDone && <View style={[styles.bar, { width: `${pct}%` }]} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  cell: {
    flexGrow: 1,
    flexBasis: '46%',
    minHeight: 56,
    justifyContent: 'space-between',
    gap: 2,
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  line: { flexBasis: '100%' },
  off: { borderStyle: 'dashed', borderColor: W.ln },
  done: { borderColor: W.ok, backgroundColor: W.okBg },
  disabled: { borderColor: W.ln, backgroundColor: W.quiet },
  pressed: { backgroundColor: W.press },
  figures: { flexDirection: 'row', alignItems: 'flex-end', gap: 6 },
  wrapped: { flexWrap: 'wrap', justifyContent: 'space-between' },
  note: { flex: 1 },
  value: face(F.cb, 17, 21, W.ink, true),
  doneValue: { color: W.ok },
  none: { color: W.mut },
  bar: { position: 'absolute', left: 0, bottom: 0, height: 4, backgroundColor: W.indT },
});
