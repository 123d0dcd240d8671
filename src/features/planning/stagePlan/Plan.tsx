import { useMemo, useRef } from 'react';
import { confirm } from '@/core/dialogs';
import { t } from '@/core/texts';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { usePageSheet } from '@/kit/useSheet';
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
  const [sheet, show, close] = usePageSheet<{ deed: StageDeed; id?: string }>(`plan ${query.pid}`);
  const plan = useMemo(() => stagePlan(base), [base]);
  // Once it is deleted, a sheet keeps what it showed.
  const known = useRef(new Map<string, PlannedStage>()).current;
  for (const stage of plan.stages) known.set(idOf(stage.row), stage);
  const stage = sheet?.id === undefined ? undefined : known.get(sheet.id);

  async function createMissing() {
    const codes = missingCodes(base.raw);
    if (!codes.length) return tell(t('Eksik aşama yok'));
    const list = t('{n} aşama oluşturulacak: {l}', { n: codes.length, l: codes.join(', ') });
    if (!(await confirm(t('Eksikleri Oluştur'), `${list}\n${t('Tarihleri sonra girersiniz.')}`))) return;
    tell(t('{n} aşama oluşturuldu', { n: await addMissing(codes) }));
  }

  function done(text: string) {
    close();
    tell(text);
  }
  const common = { base, query, onDone: done, onClose: close };
  const open = (deed: StageDeed, { row }: PlannedStage) => show({ deed, id: idOf(row) });
  return (
    <>
      {!canWrite && <ReadOnlyNote />}
      <PlanTiles base={base} plan={plan} />
      <Timeline
        stages={plan.dated}
        canWrite={canWrite}
        onOpen={stage => open('edit', stage)}
        onAdd={() => show({ deed: 'edit' })}
        onCreateMissing={createMissing}
      />
      <WeeklyCrews plan={plan} />
      <StageList plan={plan} canWrite={canWrite} onOpen={open} />
      {sheet?.deed === 'edit' && (stage || sheet.id === undefined) && <StageSheet {...common} stage={stage} />}
      {stage && sheet?.deed === 'crew' && <CrewSheet {...common} stage={stage} />}
      {stage && sheet?.deed === 'parts' && <PartsSheet {...common} stage={stage} />}
    </>
  );
}
