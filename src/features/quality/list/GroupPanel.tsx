import { type ReactNode, useMemo } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import type { Inspection, InspectionGroup } from '../records';
import { COUNTED, type Counted, countsOf, withStatus } from './rules';

const TONES = { open: 'prog', passed: 'done', failed: 'late' };

type Props = {
  group: InspectionGroup;
  /** All of the project, whatever their state. */
  inspections: readonly Inspection[];
  status: Counted | '';
  draw: (inspection: Inspection) => ReactNode;
  onAssign?: () => void;
};

export function GroupPanel({ group: { id, number, name, client }, inspections, status, draw, onAssign }: Props) {
  const shown = useMemo(() => withStatus(inspections, status), [inspections, status]);
  const counts = countsOf(inspections);
  return (
    <Panel
      flush
      title={id ? dotted(number, name) : wt('in.noproj_group')}
      lead={dotted(client, wt('in.n_insp', { n: inspections.length }))}
      extra={
        <>
          {COUNTED.map(key => (
            <Tag key={key} text={`${counts[key]} ${wt(`in.cnt.${key}`)}`} tone={counts[key] ? TONES[key] : 'mut'} />
          ))}
          {onAssign && <Button sm icon="plus" a11y={wt('in.assign_here')} onPress={onAssign} />}
        </>
      }
    >
      {shown.length ? (
        <LongRows rows={shown} draw={draw} />
      ) : (
        <EmptyList
          none={wt('in.none_proj')}
          noMatch={wt('common.empty_filter')}
          done={null}
          hasAny={inspections.length > 0}
        />
      )}
    </Panel>
  );
}
