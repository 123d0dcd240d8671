import { useMemo, useRef } from 'react';
import { useData } from '@/core/data/useData';
import { confirm, say } from '@/core/dialogs';
import { useLeaveScreen } from '@/core/leaving';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { NewerNote } from '@/shared/forms/NewerNote';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { Button } from '@/shell/kit/Button';
import { NoteBox } from '@/shell/kit/notices';
import { useHere } from '@/shell/nav/route';
import type { ItpStage } from '../records';
import { isSamePlan, movedUp, type PlanRow, planBody, rowsOf, withNew } from './rows';
import { StageCard, type StageDeeds } from './StageCard';
import { useClose } from './useClose';
import { loadPlan, planPath } from './usePlan';

const namesOf = (stages: readonly ItpStage[]) => stages.map(({ name }) => name).join(', ');

/** At which stages the parts of a project are inspected, and what is looked at; without a project, the template. */
export default function Pruefplan() {
  const { pid } = useHere();
  return <PlanPage key={pid} pid={pid} />;
}

function PlanPage({ pid }: { pid: number }) {
  const dict = useWebDict('in.', 'common.');
  const query = useData(() => loadPlan(pid));
  const close = useClose(pid);
  const leaveUnsaved = useLeaveScreen();
  const plan = query.data;
  const stored = useMemo(() => ({ rows: rowsOf(plan?.stages ?? []) }), [plan]);
  const draft = useDraft(`inspection plan ${pid}`, stored);
  const { rows } = draft.values;

  const latest = useRef(draft);
  latest.current = draft;
  const deeds = useMemo(() => {
    const edit = (next: (rows: PlanRow[]) => PlanRow[]) =>
      latest.current.edit({ rows: next(latest.current.values.rows) });
    return {
      change: (row, change) => edit(now => now.map(each => (each.row === row ? { ...each, ...change } : each))),
      moveUp: row => edit(now => movedUp(now, row)),
      remove: row => edit(now => now.filter(each => each.row !== row)),
    } satisfies StageDeeds;
  }, []);

  const send = (action: string, body: object) => query.change(() => api(planPath(pid, action), body));

  function leave() {
    draft.drop();
    close();
  }

  async function save() {
    const now = await loadPlan(pid);
    // After a lost answer, his own changes are no news to the user.
    if (![plan?.stages ?? [], rows].some(known => isSamePlan(now.stages, known))) {
      const title = t('Bu arada başkası kaydetti');
      if (!(await confirm(title, namesOf(now.stages), t('Yine de kaydet'), true))) return query.setData(now);
    }
    await draft.save(changes => send('itp_save', { stages: planBody(changes.rows ?? rows) }));
    await say(wt('common.saved'));
    // Something may have been typed meanwhile.
    leaveUnsaved(close);
  }

  async function reset() {
    const title = wt('in.qx_itp_reset');
    if (!(await confirm(title, wt('in.qx_itp_reset_q'), title, true))) return;
    await send('itp_reset', {});
    await say(wt('common.saved'));
    leave();
  }

  const canEdit = !!plan?.can_edit;
  const source = plan?.source && wt(`in.qx_itp_src_${plan.source}`);
  return (
    <DataPage
      q={query}
      dict={dict}
      head={
        <PageHead
          pid={pid || null}
          title={wt(pid ? 'in.qx_itp' : 'in.qx_itp_tpl') || ' '}
          sub={plan ? dotted(source, !canEdit && wt('in.qx_readonly')) : undefined}
        />
      }
      footer={
        canEdit &&
        dict.ready && (
          <>
            <Button title={wt('common.cancel')} onPress={leave} />
            {!!pid && plan.source === 'project' && (
              <Button kind="ghost" title={wt('in.qx_itp_reset')} onPress={reset} />
            )}
            <Button kind="pri" title={wt('common.save')} onPress={save} style={{ flexGrow: 1 }} />
          </>
        )
      }
    >
      {({ steps }) => (
        <>
          <NoteBox>{wt('in.qx_itp_hint')}</NoteBox>
          <NewerNote text={draft.newer.rows && namesOf(draft.newer.rows)} onDrop={draft.drop} />
          {rows.map((stage, i) => (
            <StageCard key={stage.row} stage={stage} isFirst={!i} canEdit={canEdit} steps={steps} deeds={deeds} />
          ))}
          {canEdit && (
            <Button
              sm
              icon="plus"
              title={wt('in.qx_st_add')}
              onPress={() => draft.edit({ rows: withNew(rows) })}
              style={{ alignSelf: 'flex-start' }}
            />
          )}
        </>
      )}
    </DataPage>
  );
}
