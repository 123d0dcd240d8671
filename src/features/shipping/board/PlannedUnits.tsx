import { n0 } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { LongRows } from '@/shell/kit/LongRows';
import { TextField } from '@/shell/kit/TextField';
import { shippingRowKey } from '../model/plans';
import type { ShippingUnit } from '../records';
import type { BoardCtx } from './context';
import { chooseTruck, unplan } from './deeds';
import { UnitRow } from './UnitRow';

type Props = {
  ctx: BoardCtx;
  units: ShippingUnit[];
  /** 0: they are on no truck. */
  plan: number;
};

/** The parts of a truck, or those that still need one. */
export function PlannedUnits({ ctx, units, plan }: Props) {
  const { canPack, packing, pack } = ctx;
  const { selection, counts } = packing;
  return (
    <LongRows
      rows={units}
      draw={unit => {
        const row = shippingRowKey(plan, unit);
        if (!canPack) return <UnitRow key={row} unit={unit} />;
        return (
          <UnitRow
            key={row}
            unit={unit}
            isChosen={selection[row] !== false}
            onChoose={isChosen => pack({ selection: { ...selection, [row]: isChosen } })}
          >
            <TextField
              accessibilityLabel={`${unit.label}: ${wt('p5.ship.qty')}`}
              keyboardType="decimal-pad"
              selectTextOnFocus
              value={counts[row] ?? amountText(n0(unit.n))}
              onChangeText={text => pack({ counts: { ...counts, [row]: text } })}
              style={{ width: 64 }}
            />
            <Button
              sm
              title={wt(plan ? 'shp.move' : 'shp.to_plan')}
              onPress={() => chooseTruck(ctx, [unit], { from: plan })}
            />
            <Button sm kind="ghost" title={wt('p5.ship.unplan')} onPress={() => unplan(ctx, unit, plan)} />
          </UnitRow>
        );
      }}
    />
  );
}
