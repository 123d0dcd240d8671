import { memo } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { NcrListItem } from '../records';
import type { RegisterFigures } from './figures';
import { NcrCard } from './NcrCard';

type Props = Pick<RegisterFigures, 'pinned' | 'others'> & {
  /** Also where the filter hides them. */
  hasAny: boolean;
  hasProjects: boolean;
  onOpen(item: NcrListItem): unknown;
  onPin(item: NcrListItem): unknown;
};

/** More of them show when the user wants them: the statistics below stay in reach. */
const FIRST = 30;

/** The records, those first that the user has pinned. */
export const NcrList = memo(function NcrList({ pinned, others, hasAny, hasProjects, onOpen, onPin }: Props) {
  if (!pinned.length && !others.length) {
    return (
      <Panel>
        <EmptyList none={wt('ncr.empty')} noMatch={wt('common.empty_filter')} done={null} hasAny={hasAny} />
      </Panel>
    );
  }
  const cards = {
    gap: 8,
    stretch: 5,
    draw: (item: NcrListItem) => (
      <NcrCard key={item.key} item={item} hasProject={hasProjects} onOpen={onOpen} onPin={onPin} />
    ),
  };
  return (
    <>
      {pinned.length > 0 && (
        <>
          <Heading text="ncr.pins_h" count={pinned.length} />
          <LongRows {...cards} rows={pinned} />
        </>
      )}
      {pinned.length > 0 && others.length > 0 && <Heading text="ncr.rest_h" count={others.length} />}
      {others.length > 0 && <FirstRows {...cards} rows={others} first={FIRST} />}
    </>
  );
});

const Heading = ({ text, count }: { text: string; count: number }) => (
  <TrText accessibilityRole="header" style={WT.h3}>
    {dotted(wt(text), numberText(count))}
  </TrText>
);
