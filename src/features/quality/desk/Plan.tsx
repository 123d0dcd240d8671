import { memo } from 'react';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { openHref } from '@/shell/links/openHref';
import { stageName } from '../plan/usePlan';
import type { ItpPlan, ItpStage } from '../records';
import { AROUND_FACTS, FactRow } from './FactRow';

type Props = { pid: number; plan: ItpPlan; canEdit: boolean };

/** At which stages parts are inspected, to read. */
export const Plan = memo(function Plan({ pid, plan: { stages, steps }, canEdit }: Props) {
  const edit = () => openHref(`/inspections.php?pid=${pid}&iq=itp`);
  return (
    <Panel
      title={wt('hg.q_tab_itp')}
      lead={wt('hg.q_itp_note')}
      extra={canEdit && <Button sm title={wt('hg.q_itp_edit')} onPress={edit} />}
      bodyStyle={AROUND_FACTS}
    >
      {stages.length ? (
        <LongRows
          stretch={12}
          rows={stages}
          draw={stage => <Stage key={stage.key} stage={stage} step={steps.find(({ key }) => key === stage.step_key)} />}
        />
      ) : (
        <EmptyText>—</EmptyText>
      )}
    </Panel>
  );
});

function Stage({ stage, step }: { stage: ItpStage; step?: ItpPlan['steps'][number] }) {
  const { step_key, active, area, point, norm, cond, items } = stage;
  return (
    <FactRow
      title={stageName(stage)}
      tag={!active && <Tag tone="mut" text={wt('hg.d1_itp_off')} />}
      facts={[
        [wt('hg.q_itp_step'), step_key ? (step?.name ?? wt('hg.d1_itp_nostep')) : '—'],
        [wt('hg.area'), wt(area === 'site' ? 'common.site' : 'common.shop')],
        [wt('hg.q_itp_point'), wt(`hg.q_pt_${point || 'W'}`)],
        [wt('hg.q_itp_norm'), norm || '—'],
        [wt('hg.q_itp_cond'), wt(cond ? 'hg.q_yes' : 'hg.q_no')],
        [wt('hg.q_itp_items'), numberText(items.length)],
      ]}
    />
  );
}
