import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shippingRowKey } from '../model/plans';
import type { ShippingUnit } from '../records';
import { chooseTruck, unplan } from './deeds';
import type { BoardHost } from './host';
import { usePackChoice } from './packing';
import { UnitRow } from './UnitRow';

type Props = {
  host: BoardHost;
  /** 0: they are on no truck. */
  plan: number;
};

/** The parts of a truck, or those that still need one: all in view, as they are ticked from the start. */
export const PlannedUnits = ({ units, ...row }: Props & { units: ShippingUnit[] }) => (
  <LongRows
    rows={units}
    draw={(unit, place) => {
      // Those of a truck stand below its load and its buttons.
      const shown = { unit, isFirst: !row.plan && !place };
      return row.host.canPack ? (
        <PlannedUnit key={unit.key} {...shown} {...row} />
      ) : (
        <UnitRow key={unit.key} {...shown} />
      );
    }}
  />
);

function PlannedUnit({ host, unit, isFirst, plan }: Props & { unit: ShippingUnit; isFirst: boolean }) {
  const [{ isOn = true, n }, choose] = usePackChoice(host.packing, shippingRowKey(plan, unit));
  const all = amountText(toNumber(unit.n));
  return (
    <UnitRow
      unit={unit}
      isFirst={isFirst}
      isChosen={isOn}
      onChoose={isOn => choose({ isOn: isOn ? undefined : false })}
    >
      <View style={styles.line}>
        <TrText style={WT.note}>{wt('p5.ship.qty')}</TrText>
        <TextField
          accessibilityLabel={`${unit.label}: ${wt('p5.ship.qty')}`}
          keyboardType="decimal-pad"
          selectTextOnFocus
          value={n ?? all}
          onChangeText={text => choose({ n: text === all ? undefined : text })}
          style={styles.count}
        />
      </View>
      <Button
        sm
        title={wt(plan ? 'shp.move' : 'shp.to_plan')}
        onPress={() => chooseTruck(host, [unit], { from: plan })}
      />
      <Button sm kind="ghost" title={wt('p5.ship.unplan')} onPress={() => unplan(host, unit, plan)} />
    </UnitRow>
  );
}

// The buttons below take the whole part: what is typed is for the package alone.
const styles = StyleSheet.create({
  line: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
  count: { width: 88 },
});
