import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { LongRows } from '@/shell/kit/LongRows';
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
  const { canPack, selection, select } = ctx;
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
            onChoose={plan ? isChosen => select(row, isChosen) : undefined}
          >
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
