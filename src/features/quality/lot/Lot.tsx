import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { useData } from '@/core/data/useData';
import { ask, say } from '@/core/dialogs';
import { useLeaveGuard, useLeaveScreen } from '@/core/leaving';
import { triesOf } from '@/core/offline/useTries';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { findParts } from '@/features/ncr/create/usePartSearch';
import type { LotSelection } from '@/features/work/units/lotSelection';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { DataPage } from '@/shell/frame/DataPage';
import { useClose } from '../plan/useClose';
import { loadStages, stageOptions } from '../plan/usePlan';
import type { InspectionList } from '../records';
import { Evidence } from './Evidence';
import { Parts } from './Parts';
import { foundSince, lotResults } from './results';
import { type LotForm, lotBody, lotPart } from './rules';
import { useSaveLot } from './useSaveLot';

async function load(project: number) {
  if (!project) return { stages: [], parts: [] };
  const [stages, parts] = await Promise.all([loadStages(project), findParts(project, '', true)]);
  return { stages, parts: parts.map(lotPart) };
}

type Props = {
  /** The project that the screen was opened for; 0 where it is chosen. */
  pid: number;
  project: number;
  /** Where is inspected, if that is known. */
  area: string;
  /** Parts that were picked elsewhere: they have passed unless something else is said. */
  picked: LotSelection | null;
  /** The user goes on with an earlier lot instead. */
  onGoOn: () => void;
  list: InspectionList;
  head: ReactNode;
};

/** The results of an earlier lot would be saved with this one. */
const askAnew = () =>
  ask({
    title: t('Önceki partinin sonuçları henüz kaydedilmedi.'),
    msg: t('Onlarla devam ederseniz şimdi seçtiğiniz parçalar eklenmez.'),
    buttons: [
      { text: t('Öncekiyle devam et'), value: false, kind: 'secondary' },
      { text: t('Atıp yeniden başla'), value: true, kind: 'danger' },
    ],
  });

/** The parts of a project, and what was found of them. */
export function Lot({ pid, project, area, picked, onGoOn, list, head }: Props) {
  const query = useData(() => load(project), [], { offline: `lot|${project}` });
  const { stages = [], parts = [] } = query.data ?? {};
  const store = lotResults(project);
  const draft = useDraft<LotForm>(
    `lot ${project}`,
    {
      stage: (stages.find(stage => stage.area === (picked?.area ?? area)) ?? stages[0])?.key ?? '',
      photos: [],
      instr: list.meas_draft?.instr ?? '',
      note: '',
    },
    { proposed: true },
  );
  const { values, isDirty, edit, drop } = draft;
  const isBegun = useSyncExternalStore(store.watch, () => Object.keys(store.read()).length > 0);
  const forget = () => store.write({});
  useLeaveGuard(isBegun, { forget });
  const [isUploading, setUploading] = useState(false);
  const send = useSaveLot({ pid, project, list, parts, isBegun });
  const close = useClose(pid);
  const leaveUnsaved = useLeaveScreen();

  async function take({ parts }: LotSelection) {
    const isAnew = (!isBegun && !isDirty) || (await askAnew());
    if (!isAnew) return onGoOn();
    drop();
    triesOf(`lot ${project}`).forget();
    store.write(Object.fromEntries(parts.map(key => [key, { result: 'passed' }])));
  }
  useEffect(() => void (picked && take(picked)), []);

  function cancel() {
    forget();
    drop();
    close();
  }

  async function save() {
    const results = store.read();
    const body = lotBody(project, parts, results, values);
    edit({ isSent: true });
    const saved = await draft.save(() => send(body));
    if (!saved) return;
    // What was found while this lot was on its way is left for another one, of the same stage.
    const left = foundSince(store.read(), results);
    store.write(left);
    if (Object.keys(left).length) edit({ stage: values.stage });
    const { lot, passed, failed } = saved;
    await say(wt('in.qx_lot_done', { l: lot, p: passed, f: failed }));
    leaveUnsaved(close);
  }

  return (
    <DataPage
      q={query}
      head={head}
      footer={
        <>
          <Button title={wt('common.cancel')} onPress={cancel} />
          {!!parts.length && (
            <Button kind="pri" title={wt('in.save')} disabled={isUploading} onPress={save} style={{ flexGrow: 1 }} />
          )}
        </>
      }
    >
      {() => (
        <>
          <Select
            label={wt('in.qx_stage')}
            value={values.stage}
            options={[...stageOptions(stages), ['', wt('in.qx_stage_none')]]}
            onChange={stage => edit({ stage })}
          />
          <Evidence project={project} values={values} edit={edit} onUploading={setUploading} />
          <Parts parts={parts} store={store} />
        </>
      )}
    </DataPage>
  );
}
