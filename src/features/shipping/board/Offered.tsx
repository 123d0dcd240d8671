import { memo } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { shippingPercent } from '../model/formats';
import type { ShippingUnit } from '../records';
import { chooseTruck } from './deeds';
import type { BoardHost } from './host';
import { UnitRow } from './UnitRow';

type Props = {
  host: BoardHost;
  title: string;
  hint?: string;
  units: ShippingUnit[];
  /** Of all, where the server sends fewer. */
  count?: number;
  /** Still in the workshop. */
  isEarly?: boolean;
};

/** Parts that aren't planned yet. */
export function Offered({ host, title, hint, units, count = units.length, isEarly }: Props) {
  if (!units.length) return null;
  return (
    <Panel
      title={dotted(title, String(count))}
      lead={hint}
      extra={
        host.canPack &&
        !isEarly &&
        units.length > 1 && <Button sm title={wt('shp.all_toplan')} onPress={() => chooseTruck(host, units)} />
      }
    >
      <FirstRows
        rows={units}
        draw={(unit, place) => <OfferedUnit key={unit.key} isFirst={!place} {...{ host, unit, isEarly }} />}
      />
    </Panel>
  );
}

type UnitProps = { host: BoardHost; unit: ShippingUnit; isFirst?: boolean; isEarly?: boolean; state?: string };

/** A search draws only those that it hasn't found before. */
export const OfferedUnit = memo(({ host, unit, isFirst, isEarly, state }: UnitProps) => (
  <UnitRow unit={unit} isFirst={isFirst} state={isEarly ? shopText(unit) : state}>
    {host.canPack && (
      <Button
        sm
        title={wt(isEarly ? 'p5.ship.toplan_early' : 'p5.ship.toplan')}
        onPress={() => chooseTruck(host, [unit], { isEarly })}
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
