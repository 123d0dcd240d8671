import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressRow } from '@/kit/PressRow';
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
    <PressRow isOn={isChosen} onPress={() => onPress(unit)} style={styles.row}>
      <View style={styles.head}>
        <TrText numberOfLines={1} style={[WT.bodyB, styles.title]}>
          {unitTitle(unit)}
        </TrText>
        <TrText style={[WT.bodyB, isFull && late && styles.late]}>{unitPct(unit)}</TrText>
      </View>
      {isFull && <ProgBar pct={total} cap={cap} behind={late} />}
      <TrText style={WT.note}>{facts}</TrText>
      {isFull && <UnitTags unit={unit.key} />}
    </PressRow>
  );
});

const styles = StyleSheet.create({
  row: { gap: 4, paddingHorizontal: 12, paddingVertical: 9 },
  head: { flexDirection: 'row', gap: 10 },
  title: { flex: 1 },
  late: { color: W.red },
});
