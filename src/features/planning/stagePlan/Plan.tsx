import { useMemo, useState } from 'react';
import { confirm } from '@/core/dialogs';
import { t } from '@/core/texts';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import type { SteelBase } from '@/steel/model';
import { CrewSheet } from './CrewSheet';
import { idOf } from './form';
import type { StageDeed } from './host';
import { PartsSheet } from './PartsSheet';
import { PlanTiles } from './PlanTiles';
import { missingCodes, type PlannedStage, stagePlan } from './plan';
import { StageList } from './StageList';
import { StageSheet } from './StageSheet';
import { Timeline } from './Timeline';
import type { StagePlanQuery } from './useStagePlan';
import { WeeklyCrews } from './WeeklyCrews';

type Props = { base: SteelBase; query: StagePlanQuery; tell: (text: string) => void };

/** The stages of a project in time, the people that they need, and what belongs to them. */
export function Plan({ base, query, tell }: Props) {
  const { canWrite, addMissing } = query;
  const [sheet, setSheet] = useState<{ deed: StageDeed; stage?: PlannedStage } | null>(null);
  const plan = useMemo(() => stagePlan(base), [base]);

  async function createMissing() {
    const codes = missingCodes(base.raw);
    if (!codes.length) return tell(t('Eksik aşama yok'));
    const list = t('{n} aşama oluşturulacak: {l}', { n: codes.length, l: codes.join(', ') });
    if (!(await confirm(t('Eksikleri Oluştur'), `${list}\n${t('Tarihleri sonra girersiniz.')}`))) return;
    tell(t('{n} aşama oluşturuldu', { n: await addMissing(codes) }));
  }

  function done(text: string) {
    setSheet(null);
    tell(text);
  }
  // Once it is deleted, a sheet keeps what it showed.
  const stage = plan.stages.find(({ row }) => sheet?.stage && idOf(row) === idOf(sheet.stage.row)) ?? sheet?.stage;
  const common = { base, query, onDone: done, onClose: () => setSheet(null) };
  const open = (deed: StageDeed, stage: PlannedStage) => setSheet({ deed, stage });
  return (
    <>
      {!canWrite && <ReadOnlyNote />}
      <PlanTiles base={base} plan={plan} />
      <Timeline
        stages={plan.dated}
        canWrite={canWrite}
        onOpen={stage => open('edit', stage)}
        onAdd={() => setSheet({ deed: 'edit' })}
        onCreateMissing={createMissing}
      />
      <WeeklyCrews plan={plan} />
      <StageList plan={plan} canWrite={canWrite} onOpen={open} />
      {sheet?.deed === 'edit' && <StageSheet {...common} stage={stage} />}
      {stage && sheet?.deed === 'crew' && <CrewSheet {...common} stage={stage} />}
      {stage && sheet?.deed === 'parts' && <PartsSheet {...common} stage={stage} />}
    </>
  );
}
