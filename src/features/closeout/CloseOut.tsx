import { useEffect } from 'react';
import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { wt } from '@/core/server/webDict';
import { refresh as refreshSession } from '@/core/session/session';
import { useDraft } from '@/core/useDraft';
import { NoteBox } from '@/kit/notices';
import { W } from '@/kit/tables';
import { useFlash } from '@/kit/useFlash';
import { useSheet } from '@/kit/useSheet';
import { replace } from '@/shell/links/go';
import { openHref } from '@/shell/links/openHref';
import { resolveHref } from '@/shell/links/resolve';
import { CheckPanel } from './CheckPanel';
import { CompletionPanel } from './CompletionPanel';
import { ConfirmSheet, type Question } from './ConfirmSheet';
import { DeletePanel } from './DeletePanel';
import { DonePanel } from './DonePanel';
import type { CloseOutData, CloseOutReply } from './records';
import { completionOf, needsReason, openLabels, unmet } from './rules';
import { ShopEnd } from './ShopEnd';

type Props = { pid: number; project: CloseOutData; query: DataQuery<CloseOutData> };

export function CloseOut({ pid, project, query }: Props) {
  const draft = useDraft(`closeout ${pid}`, completionOf(project));
  const [question, ask, closeQuestion] = useSheet<Question>();
  const [doneLine, tell] = useFlash();

  // Nobody can send them any more, should the answer have been lost.
  useEffect(() => {
    if (project.completed) draft.drop(['on', 'lang', 'reason']);
  }, [project.completed]);

  const post = (action: string, body: object = {}) =>
    api<CloseOutReply>(`/api/kapanis.php?a=${action}&pid=${pid}`, body);

  async function complete(shown: CloseOutData) {
    const { notes } = draft.values;
    const on = draft.values.on || shown.today;
    const reason = needsReason(shown) ? draft.values.reason.trim() : '';
    // Also when the next load fails, the page offers no second completion, which would go out without these texts.
    const completed = { completed: true, completed_at: on, notes };
    // Sent again the next morning, it is still completed on the day on which he has confirmed it.
    draft.edit({ on });
    try {
      return await draft.save(() =>
        asSeen({
          shown,
          look: query.look,
          read: now => ({
            completed: now.completed,
            completed_at: now.completed_at,
            notes: now.notes ?? '',
            reason: now.cm?.reason ?? '',
            open: openLabels(now),
          }),
          wanted: { ...completed, reason },
          send: () =>
            query.change(
              () => post('complete', { ...draft.values, on, reason }),
              before => ({ ...before, ...completed }),
            ),
        }),
      );
    } catch (error) {
      // Refused, it may take him days to put right what is missing.
      if (failureOf(error).kind === 'reject' && !draft.values.on) draft.drop(['on']);
      throw error;
    }
  }

  const reopen = (shown: CloseOutData) =>
    asSeen({
      shown,
      look: query.look,
      read: ({ completed }) => ({ completed }),
      wanted: { completed: false },
      send: () => post('reopen'),
    });

  const remove = (shown: CloseOutData) =>
    decide<CloseOutData | null, CloseOutData, CloseOutReply>({
      shown,
      look: () =>
        query.look().catch(error => {
          if (failureOf(error).status === 404) return null;
          throw error;
        }),
      find: project => project ?? undefined,
      wanted: null,
      send: () => post('delete'),
    });

  async function carryOut({ action, shown }: Question) {
    const reply = await { complete, reopen, delete: remove }[action](shown);
    // The menus know the projects by the session.
    refreshSession().catch(() => {});
    if (action === 'delete') {
      // Nobody is asked about the texts of a project that is gone, or comes back to it.
      draft.drop();
      return replace(resolveHref(reply?.go ?? '/projects.php?tab=trash'));
    }
    // The question stays until the page shows what has become of the project: nobody asks for it twice.
    if (reply?.go) openHref(reply.go);
    else await query.refresh();
    closeQuestion();
  }

  async function saveNotes() {
    await draft.saveOver({
      look: query.look,
      read: completionOf,
      fields: ['notes'],
      send: ({ notes }) =>
        query.change(
          () => post('notes', { notes }),
          before => ({ ...before, notes }),
        ),
    });
    tell(wt('kp.saved'));
  }

  const keepShop = (keep: boolean) => query.change(() => post('shop_keep', { on: keep ? 1 : 0 }));

  const { completed, can, must, warn, sh, can_delete, found } = project;
  return (
    <>
      {!can && <NoteBox>{wt('kp.finish_ro')}</NoteBox>}
      {completed ? (
        <DonePanel
          pid={pid}
          project={project}
          draft={draft}
          doneLine={doneLine}
          onSaveNotes={saveNotes}
          onReopen={() => ask({ action: 'reopen', shown: project })}
        />
      ) : (
        <>
          <CheckPanel title={wt('kp.must_h')} lead={wt('kp.must_p')} checks={must} color={W.red} />
          <CheckPanel title={wt('kp.warn_h')} lead={wt('kp.warn_p')} checks={warn} color={W.soon} />
          {can && (
            <CompletionPanel
              project={project}
              draft={draft}
              onFinish={() => ask({ action: 'complete', shown: project })}
            />
          )}
          {sh && <ShopEnd sh={sh} canChange={can} onKeep={keepShop} />}
          {can_delete && <DeletePanel found={found} onDelete={() => ask({ action: 'delete', shown: project })} />}
        </>
      )}
      {question && (
        <ConfirmSheet
          question={question}
          isMissing={unmet(question.shown.must).length > 0}
          onConfirm={() => carryOut(question)}
          onClose={closeQuestion}
        />
      )}
    </>
  );
}
