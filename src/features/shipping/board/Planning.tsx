import { memo } from 'react';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { HeadDeeds } from '@/ui/places';
import { shippingCapacity, shippingNumber } from '../model/formats';
import { chooseTruck } from './deeds';
import { FindPart } from './FindPart';
import type { BoardHost } from './host';
import { Offered } from './Offered';
import { PackPanel } from './PackPanel';
import { PlanCard } from './PlanCard';
import { PlannedUnits } from './PlannedUnits';
import { Stock } from './Stock';

/** The trucks that are planned, and the parts that could go on them. */
export const Planning = memo(function Planning({ host }: { host: BoardHost }) {
  const { data: boot, canPack, openSheet, seek } = host;
  const { plans, loose, ready, oos, waiting } = boot;
  const packs = boot.packs.filter(({ st }) => st === 'prep');
  const [pack] = packs;
  const pieces = shippingNumber(sum(boot.plan, ({ n }) => toNumber(n)));
  return (
    <>
      {canPack && (
        <HeadDeeds>
          {/* They are sent from the end of the page. */}
          {pack && <Button title={wt('shp.packs', { l: packs.length })} onPress={() => seek(pack.id)} />}
          <Button kind="pri" icon="plus" title={wt('shp.new')} onPress={() => openSheet({ name: 'plan' })} />
        </HeadDeeds>
      )}
      {canPack && <FindPart host={host} />}
      <Panel
        title={dotted(wt('shp.plans'), wt('p5.ship.pcs', { n: pieces }))}
        lead={dotted(wt('shp.cap_proj', { c: shippingCapacity(boot.cap_t) }), canPack && wt('shp.cap_help'))}
        extra={
          canPack && (
            <Button
              sm
              title={wt('shp.cap_change')}
              a11y={`${wt('shp.cap')}: ${wt('shp.cap_change')}`}
              onPress={() => openSheet({ name: 'capacity' })}
            />
          )
        }
      >
        {!plans.length && !loose.length && <EmptyList none={wt('shp.no_plans')} noMatch={null} done={null} />}
      </Panel>
      {plans.length > 0 && (
        <LongRows rows={plans} gap={12} stretch={1} draw={plan => <PlanCard key={plan.id} host={host} plan={plan} />} />
      )}
      {loose.length > 0 && (
        <Panel
          title={wt('shp.loose')}
          lead={wt('shp.loose_hint')}
          extra={
            canPack && <Button sm title={wt('shp.all_to_plan')} onPress={() => chooseTruck(host, loose, { from: 0 })} />
          }
        >
          <PlannedUnits host={host} units={loose} plan={0} />
        </Panel>
      )}
      <Stock host={host} />
      {canPack && (
        <Panel>
          <PackPanel host={host} />
        </Panel>
      )}
      <Offered host={host} title={wt('p5.ship.ready')} units={ready} />
      <Offered host={host} title={wt('p5.ship.oos_h')} hint={wt('p5.ship.oos_hint')} units={oos} />
      <Offered
        isEarly
        host={host}
        title={wt('p5.ship.wait_h')}
        hint={wt('p5.ship.wait_hint')}
        units={waiting}
        count={boot.n_waiting ?? undefined}
      />
    </>
  );
});
