import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { SearchBox } from '@/kit/TextField';
import type { BoardHost } from './host';
import { OfferedUnit } from './Offered';
import { useOffered } from './useOffered';

const MOST = 30;

const STATES = { ready: 'p5.ship.ready', oos: 'p5.ship.oos_h', waiting: '' };

/** Looks among everything that can be planned. */
export function FindPart({ host }: { host: BoardHost }) {
  const [typed, setTyped] = useState('');
  const offered = useOffered(host.data, typed);
  const found = typed.trim() ? offered.slice(0, MOST) : [];
  return (
    <>
      <SearchBox
        accessibilityLabel={wt('p5.ship.find_h')}
        placeholder={`${wt('p5.ship.find_h')}: ${wt('p5.ship.find_ph')}`}
        value={typed}
        onChangeText={setTyped}
      />
      {!!typed.trim() && (
        <Panel>
          {found.map(({ group, unit }, place) => (
            <OfferedUnit
              key={`${group} ${unit.key}`}
              isFirst={!place}
              {...{ host, unit }}
              state={wt(STATES[group])}
              isEarly={group === 'waiting'}
            />
          ))}
          {!found.length && <EmptyList none={wt('p5.ship.find_none')} noMatch={null} done={null} />}
        </Panel>
      )}
    </>
  );
}
