import { n0 } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { shippingRowKey } from '../model/plans';
import type { ShippingUnit } from '../records';
import type { BoardCtx } from './context';
import { chooseTruck, unplan } from './deeds';
import { FirstRows } from './FirstRows';
import { usePackChoice } from './packing';
import { UnitRow } from './UnitRow';

type Props = {
  ctx: BoardCtx;
  /** 0: they are on no truck. */
  plan: number;
};

/** The parts of a truck, or those that still need one. */
export const PlannedUnits = ({ units, ...row }: Props & { units: ShippingUnit[] }) => (
  <FirstRows
    rows={units}
    draw={unit =>
      row.ctx.canPack ? <PlannedUnit key={unit.key} unit={unit} {...row} /> : <UnitRow key={unit.key} unit={unit} />
    }
  />
);

function PlannedUnit({ ctx, unit, plan }: Props & { unit: ShippingUnit }) {
  const [{ isOn = true, n }, choose] = usePackChoice(ctx.packing, shippingRowKey(plan, unit));
  const all = amountText(n0(unit.n));
  return (
    <UnitRow unit={unit} isChosen={isOn} onChoose={isOn => choose({ isOn: isOn ? undefined : false })}>
      <TextField
        accessibilityLabel={`${unit.label}: ${wt('p5.ship.qty')}`}
        keyboardType="decimal-pad"
        selectTextOnFocus
        value={n ?? all}
        onChangeText={text => choose({ n: text === all ? undefined : text })}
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
}
