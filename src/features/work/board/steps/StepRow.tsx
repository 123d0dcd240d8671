import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { CheckBox } from '@/kit/Check';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { workPercent } from '../../units/prefs';
import { type AwStepRow, awHasRet, pieceName } from '../rules';
import { MOST_PIECES } from '../rulesSteps';

type Props = {
  row: AwStepRow;
  isSelected: boolean;
  /** Without it the row has no box. */
  onSelect?: (row: AwStepRow) => void;
  onOpen: (row: AwStepRow) => void;
};

/** Name and profile of a part, which may be the same, and whether its pieces can only be ticked off together. */
export const partText = ({ name, prof, n }: AwStepRow['part']) =>
  dotted(name, prof !== name && prof, n > MOST_PIECES && wt('hg.all_units', { n }));

/** A piece that waits for a step. Ticking one draws no other. */
export const StepRow = memo(function StepRow({ row, isSelected, onSelect, onOpen }: Props) {
  const { part, piece, at } = row;
  const pct = toNumber(piece.st[at]);
  const name = pieceName(part, piece);
  const about = partText(part);
  return (
    <View style={styles.row}>
      {onSelect && (
        <Pressable
          role="checkbox"
          aria-checked={isSelected}
          aria-label={name}
          onPress={() => onSelect(row)}
          style={({ pressed }) => [styles.tick, pressed && styles.pressed]}
        >
          <CheckBox isOn={isSelected} />
        </Pressable>
      )}
      <Pressable
        role="button"
        onPress={() => onOpen(row)}
        style={({ pressed }) => [styles.piece, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <TrText style={styles.pos}>
            {name}
            {!!piece.smp && `  ${wt('hg.smp_mark')}`}
          </TrText>
          {!!about && <TrText style={WT.note}>{about}</TrText>}
          {awHasRet(piece) && <TrText style={[WT.text, styles.rejected]}>{wt('hg.res.ret')}</TrText>}
        </View>
        {pct > 0 && <TrText style={WT.bodyB}>{workPercent(pct, true)}</TrText>}
        <WIcon name="next" size={16} color={W.mut} />
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: W.ln2 },
  tick: { width: 44, alignItems: 'center', justifyContent: 'center' },
  piece: {
    flex: 1,
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1 },
  pos: face(F.b, 17, 22, W.ink, true),
  rejected: { color: W.red },
});
