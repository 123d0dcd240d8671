import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { TrackingUnit } from '@/features/steel/units';
import { ProgBar } from '@/shell/kit/ProgBar';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import type { UnitOpenItems } from './records';
import { UnitTags } from './UnitTags';
import { unitPct, unitTitle } from './words';

type Props = {
  unit: TrackingUnit;
  /** The line under its name. */
  facts: string;
  hasBar?: boolean;
  items?: UnitOpenItems;
  isChosen?: boolean;
  onPress: (unit: TrackingUnit) => void;
};

/** A part in a list. It is drawn again only when something of it has changed. */
export const UnitRow = memo(function UnitRow({ unit, facts, hasBar, items, isChosen, onPress }: Props) {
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
        <TrText style={[WT.bodyB, hasBar && late && styles.late]}>{unitPct(unit)}</TrText>
      </View>
      {hasBar && <ProgBar pct={total} cap={cap} behind={late} />}
      <TrText style={WT.r}>{facts}</TrText>
      <UnitTags items={items} />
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
