import { useMemo, useRef, useState } from 'react';
import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm, say } from '@/core/dialogs';
import { useLeaveScreen } from '@/core/leaving';
import { mergeRows } from '@/core/mergeRows';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { NewerNote } from '@/shared/forms/NewerNote';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import type { ItpPlan } from '../records';
import { changesIn, newsIn } from './news';
import { movedUp, type PlanRow, planBody, rowsOf, withNew } from './rows';
import { StageCard, type StageDeeds } from './StageCard';
import { useClose } from './useClose';
import { loadPlan, planPath } from './usePlan';

const formOf = (plan: ItpPlan | null) => ({ rows: rowsOf(plan?.stages ?? []) });

/** At which stages the parts of a project are inspected, and what is looked at; without a project, the template. */
export default function Pruefplan() {
  const { pid } = useHere();
  return <PlanPage key={pid} pid={pid} />;
}

function PlanPage({ pid }: { pid: number }) {
  const dict = useWebDict('in.', 'common.');
  const query = useData(() => loadPlan(pid), [], { offline: `inspection plan|${pid}` });
  const close = useClose(pid);
  const leaveUnsaved = useLeaveScreen();
  const plan = query.data;
  const stored = useMemo(() => formOf(plan), [plan]);
  const draft = useDraft(`inspection plan ${pid}`, stored);
  const { rows } = draft.values;
  const [news, setNews] = useState('');

  const latest = useRef(draft);
  latest.current = draft;
  const deeds = useMemo(() => {
    const edit = (next: (rows: PlanRow[]) => PlanRow[]) =>
      latest.current.edit({ rows: next(latest.current.values.rows) });
    return {
      change: (key, change) => edit(now => now.map(each => (each.key === key ? { ...each, ...change } : each))),
      moveUp: key => edit(now => movedUp(now, key)),
      remove: key => edit(now => now.filter(each => each.key !== key)),
    } satisfies StageDeeds;
  }, []);

  const send = (action: string, body: object) => query.change(() => api(planPath(pid, action), body));

  function leave() {
    draft.drop();
    close();
  }

  async function save() {
    await draft.saveOver({
      look: query.look,
      read: formOf,
      send: now => send('itp_save', { stages: planBody(now.rows) }),
      merge: {
        rows(known, mine, now) {
          setNews(newsIn(known, mine, now, plan?.steps ?? []));
          return mergeRows(known, mine, now);
        },
      },
    });
    await say(wt('common.saved'));
    // Something may have been typed meanwhile.
    leaveUnsaved(close);
  }

  async function reset() {
    const title = wt('in.qx_itp_reset');
    if (!(await confirm(title, wt('in.qx_itp_reset_q'), title, true))) return;
    await decide({
      shown: plan,
      look: query.look,
      find: now => (now?.source === 'project' ? now : undefined),
      wanted: null,
      // The workshop's steps are none of the plan's.
      besides: ['steps'],
      send: () => send('itp_reset', {}),
      tell: (_, now) => `${t('Bu arada başkası kaydetti')}\n${changesIn(rowsOf(plan?.stages ?? []), now)}`,
    });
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
          <Row style={{ flex: 1 }}>
            <Button title={wt('common.cancel')} onPress={leave} />
            {!!pid && plan.source === 'project' && (
              <Button kind="ghost" title={wt('in.qx_itp_reset')} onPress={reset} />
            )}
            <Button kind="pri" title={wt('common.save')} onPress={save} style={{ flexGrow: 1 }} />
          </Row>
        )
      }
    >
      {({ steps }) => (
        <>
          <NoteBox>{wt('in.qx_itp_hint')}</NoteBox>
          <NewerNote text={(draft.newer.rows && news) || undefined} onDrop={draft.drop} />
          {rows.map((stage, i) => (
            <StageCard key={stage.key} stage={stage} isFirst={!i} canEdit={canEdit} steps={steps} deeds={deeds} />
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
