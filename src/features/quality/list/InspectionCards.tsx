import { memo, useMemo, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import type { Inspection, InspectionList } from '../records';
import { GroupPanel } from './GroupPanel';
import { InspectionCard } from './InspectionCard';
import { byProject, type Counted, repeatedIds, withStatus } from './rules';
import type { Selection } from './selection';
import type { CardDeeds } from './useInspections';

type Props = { list: InspectionList; status: Counted | ''; selection: Selection; deeds: CardDeeds };

/** The inspections as cards; for managers by project. */
export const InspectionCards = memo(function InspectionCards({ list, status, selection, deeds }: Props) {
  const { inspections, groups, manager_view, today, can_self, can_assign } = list;
  const [hasDone, setHasDone] = useState(false);
  const projects = useMemo(() => byProject(inspections), [inspections]);
  const repeated = useMemo(() => repeatedIds(inspections), [inspections]);
  const shown = useMemo(() => withStatus(inspections, status), [inspections, status]);

  const card = (inspection: Inspection) => (
    <InspectionCard
      key={inspection.id}
      inspection={inspection}
      today={today}
      isManaged={!!manager_view}
      selection={selection}
      canRepeat={!!can_self && !repeated.has(inspection.id)}
      deeds={deeds}
    />
  );
  if (!manager_view || !groups.length) {
    if (shown.length) return <LongRows rows={shown} gap={10} draw={card} />;
    return (
      <Panel>
        <EmptyList
          none={wt('in.empty')}
          noMatch={wt('common.empty_filter')}
          done={null}
          hasAny={inspections.length > 0}
        />
      </Panel>
    );
  }
  return (
    <>
      {groups.some(({ active }) => active === false) && (
        <Check label={wt('in.show_done')} value={hasDone} onChange={setHasDone} />
      )}
      {groups
        .filter(({ active }) => hasDone || active !== false)
        .map(group => (
          <GroupPanel
            key={group.id}
            group={group}
            inspections={projects.get(group.id) ?? []}
            status={status}
            draw={card}
            onAssign={can_assign ? () => deeds.openSheet({ sheet: 'assign', pid: group.id }) : undefined}
          />
        ))}
    </>
  );
});
