import { useState } from 'react';
import { lower } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { SearchBox } from '@/kit/TextField';
import type { ShippingUnit } from '../records';
import type { BoardCtx } from './context';
import { OfferedUnit } from './Offered';

const MOST = 30;

/** Whether a part's number or name holds what was typed. */
export const partFilter = (typed: string) => {
  const wanted = lower(typed.trim());
  return ({ label, name }: ShippingUnit) => lower(`${label} ${name ?? ''}`).includes(wanted);
};

/** Looks among everything that can be planned. */
export function FindPart({ ctx }: { ctx: BoardCtx }) {
  const [typed, setTyped] = useState('');
  const { ready, oos, waiting } = ctx.boot;
  const isFound = partFilter(typed);
  const found = !typed.trim()
    ? []
    : [
        ...ready.filter(isFound).map(unit => ({ unit, state: wt('p5.ship.ready') })),
        ...oos.filter(isFound).map(unit => ({ unit, state: wt('p5.ship.oos_h') })),
        ...waiting.filter(isFound).map(unit => ({ unit, isEarly: true })),
      ];
  return (
    <Panel title={wt('p5.ship.find_h')}>
      <SearchBox
        placeholder={wt('p5.ship.find_ph')}
        accessibilityLabel={wt('p5.ship.find_h')}
        value={typed}
        onChangeText={setTyped}
      />
      {found.slice(0, MOST).map(each => (
        <OfferedUnit key={each.unit.key} ctx={ctx} {...each} />
      ))}
      {!!typed.trim() && !found.length && <EmptyText>{wt('p5.ship.find_none')}</EmptyText>}
    </Panel>
  );
}
