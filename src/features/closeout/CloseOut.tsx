import type { DataQuery } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { refresh as refreshSession } from '@/core/session/session';
import { useDraft } from '@/core/useDraft';
import { useSheet } from '@/features/projects/useSheet';
import { useFlash } from '@/shared/forms/useFlash';
import { NoteBox } from '@/shell/kit/notices';
import { openHref } from '@/shell/links/openHref';
import { ConfirmSheet, type Question } from './ConfirmSheet';
import { DoneProject } from './DoneProject';
import { OpenProject } from './OpenProject';
import type { CloseOutData, CloseOutReply } from './records';
import { completionOf, needsReason, unmet } from './rules';

type Props = { pid: number; D: CloseOutData; query: DataQuery<CloseOutData> };

export function CloseOut({ pid, D, query }: Props) {
  const draft = useDraft(`closeout ${pid}`, completionOf(D));
  const [question, ask, closeQuestion] = useSheet<Question>();
  const [doneLine, tell] = useFlash();

  const post = (action: string, body: object = {}) =>
    api<CloseOutReply>(`/api/kapanis.php?a=${action}&pid=${pid}`, body);

  function complete() {
    const { on, notes, reason } = draft.values;
    const body = { ...draft.values, reason: needsReason(D) ? reason.trim() : '' };
    // Also when the next load fails, the page offers no second completion, which would go out without these texts.
    const completed = { completed: true, completed_at: on, notes };
    return draft.save(() =>
      query.change(
        () => post('complete', body),
        data => ({ ...data, ...completed }),
      ),
    );
  }

  async function carryOut({ action }: Question) {
    const reply = await (action === 'complete' ? complete() : post(action));
    // Nobody is asked about the texts of a project that is gone.
    if (action === 'delete') draft.drop();
    // The menus know the projects by the session.
    refreshSession().catch(() => {});
    // The question stays until the page shows what has become of the project: nobody asks for it twice.
    if (reply?.go) openHref(reply.go);
    else await query.refresh();
    closeQuestion();
  }

  async function saveNotes() {
    const { notes } = draft.values;
    await draft.save(
      () =>
        query.change(
          () => post('notes', { notes }),
          data => ({ ...data, notes }),
        ),
      ['notes'],
    );
    tell(wt('kp.saved'));
  }

  return (
    <>
      {!D.can && <NoteBox>{wt('kp.finish_ro')}</NoteBox>}
      {D.completed ? (
        <DoneProject
          pid={pid}
          D={D}
          draft={draft}
          doneLine={doneLine}
          onSaveNotes={saveNotes}
          onReopen={() => ask({ action: 'reopen' })}
        />
      ) : (
        <OpenProject
          D={D}
          draft={draft}
          onKeepShop={keep => query.change(() => post('shop_keep', { on: keep ? 1 : 0 }))}
          onFinish={() => ask({ action: 'complete' })}
          onDelete={() => ask({ action: 'delete' })}
        />
      )}
      {question && (
        <ConfirmSheet
          question={question}
          isMissing={unmet(D.must).length > 0}
          onConfirm={() => carryOut(question)}
          onClose={closeQuestion}
        />
      )}
    </>
  );
}
