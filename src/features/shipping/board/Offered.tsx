import { memo } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { shippingPercent } from '../model/formats';
import type { ShippingUnit } from '../records';
import type { BoardCtx } from './context';
import { chooseTruck } from './deeds';
import { UnitRow } from './UnitRow';

type Props = {
  ctx: BoardCtx;
  title: string;
  hint?: string;
  units: ShippingUnit[];
  /** Of all, where the server sends fewer. */
  count?: number;
  /** Still in the workshop. */
  isEarly?: boolean;
};

/** Parts that aren't planned yet. */
export function Offered({ ctx, title, hint, units, count = units.length, isEarly }: Props) {
  if (!units.length) return null;
  return (
    <Panel
      title={dotted(title, String(count))}
      lead={hint}
      extra={
        ctx.canPack &&
        !isEarly &&
        units.length > 1 && <Button sm title={wt('shp.all_toplan')} onPress={() => chooseTruck(ctx, units)} />
      }
    >
      <FirstRows
        rows={units}
        draw={(unit, place) => <OfferedUnit key={unit.key} isFirst={!place} {...{ ctx, unit, isEarly }} />}
      />
    </Panel>
  );
}

type UnitProps = { ctx: BoardCtx; unit: ShippingUnit; isFirst?: boolean; isEarly?: boolean; state?: string };

/** A search draws only those that it hasn't found before. */
export const OfferedUnit = memo(({ ctx, unit, isFirst, isEarly, state }: UnitProps) => (
  <UnitRow unit={unit} isFirst={isFirst} state={isEarly ? shopText(unit) : state}>
    {ctx.canPack && (
      <Button
        sm
        title={wt(isEarly ? 'p5.ship.toplan_early' : 'p5.ship.toplan')}
        onPress={() => chooseTruck(ctx, [unit], { isEarly })}
      />
    )}
  </UnitRow>
));

/** How far the workshop is with it, and what it waits for. */
export const shopText = ({ shop, step }: ShippingUnit) =>
  dotted(
    wt('p5.ship.shop_pct', { p: shippingPercent(shop) }),
    step && wt('p5.ship.wait_step', { s: step.name, p: shippingPercent(step.pct) }),
  );
