import { useState } from 'react';
import { keysOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Chips } from '@/kit/Chips';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { TrText } from '@/ui/TrText';
import type { BoardHost } from '../board/host';
import type { ShippingPackage, ShippingUnit } from '../records';
import { MissingSheet } from './MissingSheet';
import { PackageCard } from './PackageCard';
import { ReceiptSheet } from './ReceiptSheet';
import { Shortages } from './Shortages';

type Filter = (pack: ShippingPackage) => boolean;

/** Which packages a tab shows, and its text when there are none. "in" and "got" are the site's. */
const TABS = {
  plan: { has: ({ st }) => st === 'prep', none: 'p5.ship.none_prep' },
  sent: { has: ({ st }) => st !== 'prep', none: 'p5.ship.none_sent' },
  in: { has: ({ st }) => st !== 'done', none: 'p5.ship.none_way' },
  got: { has: ({ st }) => st === 'done', none: 'p5.ship.none_got' },
} satisfies Record<string, { has: Filter; none: string }>;

const FILTERS = {
  all: () => true,
  way: ({ st }) => st === 'way',
  done: ({ st }) => st === 'done',
  short: ({ st, short }) => st === 'done' && !!short,
} satisfies Record<string, Filter>;

type FilterName = keyof typeof FILTERS;

/** Of a package, the receipt; of one of its parts, what is missing. */
type Subject = { pack: ShippingPackage; unit?: ShippingUnit };

type Props = {
  host: BoardHost;
  tab: keyof typeof TABS | 'miss';
  /** The id of a package whose deeds come into view. */
  sought?: string;
};

/** The packages of a project on one of the board's tabs, and what is missing of them. */
export function PackagesTab({ host, tab, sought }: Props) {
  const [opened, setOpened] = useState<Record<string, boolean>>({});
  const [filter, setFilter] = useState<FilterName>('all');
  const [subject, open, close] = usePageSheet<Subject>(`packages ${host.pid}`);
  if (tab === 'miss') return <Shortages host={host} />;

  const { packs } = host.data;
  const { has, none } = TABS[tab];
  // What nobody has marked as sent may stand before the gate all the same: the site has it last.
  const all = packs.filter(has).sort((a, b) => Number(a.st === 'prep') - Number(b.st === 'prep'));
  const shown = tab === 'sent' ? all.filter(FILTERS[filter]) : all;
  // The sheet keeps what was typed also when a colleague has removed what it is about.
  const pack = packs.find(({ id }) => id === subject?.pack.id) ?? subject?.pack;
  const unit = pack?.units.find(({ key }) => key === subject?.unit?.key) ?? subject?.unit;
  return (
    <>
      {tab === 'plan' && (
        <TrText accessibilityRole="header" style={WT.h2}>
          {dotted(wt('p5.ship.prep_h'), String(all.length))}
        </TrText>
      )}
      {tab === 'sent' && all.length > 0 && (
        <Chips
          items={keysOf(FILTERS).map(
            name => [name, `${wt(`p5.ship.pf_${name}`)} (${all.filter(FILTERS[name]).length})`] as const,
          )}
          value={filter}
          onChange={setFilter}
        />
      )}
      <LongRows
        rows={shown}
        gap={12}
        stretch={1}
        isSought={({ id }) => String(id) === sought}
        draw={pack => (
          <PackageCard
            key={pack.id}
            {...{ host, pack }}
            isOnSite={tab === 'in' || tab === 'got'}
            isOpen={!!opened[pack.id]}
            isSought={String(pack.id) === sought}
            onToggle={() => setOpened(now => ({ ...now, [pack.id]: !now[pack.id] }))}
            onReceive={() => open({ pack })}
            onMissing={unit => open({ pack, unit })}
          />
        )}
      />
      {!shown.length && (
        <EmptyList none={wt(none)} noMatch={wt('p5.ship.pf_none')} done={null} hasAny={all.length > 0} />
      )}
      {pack && !unit && <ReceiptSheet {...{ host, pack }} onClose={close} />}
      {pack && unit && <MissingSheet {...{ host, pack, unit }} onClose={close} />}
    </>
  );
}
