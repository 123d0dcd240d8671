import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ProgBar } from '@/kit/ProgBar';
import { W, WT } from '@/kit/tables';
import type { TrackingUnit } from '@/steel/units';
import { TrText } from '@/ui/TrText';
import { UnitTags } from './UnitTags';
import { unitPct, unitTitle } from './words';

type Props = {
  unit: TrackingUnit;
  /** The line under its name. */
  facts: string;
  /** With how far it is as a bar, and what is open on it. */
  isFull?: boolean;
  isChosen?: boolean;
  onPress: (unit: TrackingUnit) => void;
};

/** A part in a list. It is drawn again only when something of it has changed. */
export const UnitRow = memo(function UnitRow({ unit, facts, isFull, isChosen, onPress }: Props) {
  const { total, cap, late } = unit;
  return (
    <Pressable
      role="button"
      aria-selected={isChosen}
      onPress={() => onPress(unit)}
      style={({ pressed }) => [styles.row, (pressed || isChosen) && styles.pressed]}
    >
      <View style={styles.head}>
        <TrText numberOfLines={1} style={[WT.bodyB, styles.title]}>
          {unitTitle(unit)}
        </TrText>
        <TrText style={[WT.bodyB, isFull && late && styles.late]}>{unitPct(unit)}</TrText>
      </View>
      {isFull && <ProgBar pct={total} cap={cap} behind={late} />}
      <TrText style={WT.r}>{facts}</TrText>
      {isFull && <UnitTags unit={unit.key} />}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 9,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  pressed: { backgroundColor: W.press },
  head: { flexDirection: 'row', gap: 10 },
  title: { flex: 1 },
  late: { color: W.red },
});
