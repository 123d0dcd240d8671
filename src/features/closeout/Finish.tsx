import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { refresh as refreshSession } from '@/core/session/session';
import { useSheet } from '@/features/projects/useSheet';
import { useFlash } from '@/shared/lists';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { NoteBox } from '@/shell/kit/notices';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { Gate } from '@/ui/Gate';
import { ConfirmSheet, type Question } from './ConfirmSheet';
import { DoneProject } from './DoneProject';
import { completionOf, useDraft } from './draft';
import { OpenProject } from './OpenProject';
import type { CloseOutData, CloseOutReply } from './records';
import { needsReason, unmet } from './rules';
import { StateTag } from './StateTag';

/** Closes a project out: what must be done first, the completion itself, and what remains after it. */
export default function Finish() {
  const { pid } = useHere();
  return <CloseOut key={pid} pid={pid} />;
}

function CloseOut({ pid }: { pid: number }) {
  const dict = useWebDict('kp.', 'common.');
  const query = useData(() => api<CloseOutData>(`/api/kapanis.php?a=checks&pid=${pid}`), [pid], { focus: true });
  const { draft, edit, drop } = useDraft(pid);
  const [question, ask, closeQuestion] = useSheet<Question>();
  const [doneLine, tell] = useFlash();

  const post = (action: string, body: object = {}) =>
    api<CloseOutReply>(`/api/kapanis.php?a=${action}&pid=${pid}`, body);

  async function carryOut({ action }: Question, D: CloseOutData) {
    const completion = completionOf(D, draft);
    const reason = needsReason(D) ? completion.reason.trim() : '';
    const { go } = await post(action, action === 'complete' ? { ...completion, reason } : {});
    // The menus know the projects by the session.
    refreshSession().catch(() => {});
    if (action === 'complete') {
      // Also when the next load fails, the page offers no second completion, which would go out without these texts.
      query.setData({ ...D, completed: true, completed_at: completion.on, notes: completion.notes });
      drop(completion);
    }
    // The question stays until the page shows what has become of the project: nobody asks for it twice.
    if (go) openHref(go);
    else await query.refresh();
    closeQuestion();
  }

  async function keepShop(keep: boolean) {
    await post('shop_keep', { on: keep ? 1 : 0 });
    await query.refresh();
  }

  async function saveNotes(notes: string) {
    await post('notes', { notes });
    query.setData(held => ({ ...(held as CloseOutData), notes }));
    drop({ notes });
    tell(wt('kp.saved'));
    // Outdates a load that was on its way before the change.
    query.reload();
  }

  const shown = dict.ready ? query.data : null;
  return (
    <Page refreshing={query.refreshing} onRefresh={shown ? query.refresh : undefined}>
      <PageHead
        pid={pid}
        title={wt('kp.finish_title') || ' '}
        sub={shown ? wt('kp.finish_lead') : ''}
        right={shown && <StateTag {...shown} end={shown.completed_at} />}
      />
      <Gate q={query} dict={dict}>
        {D => (
          <View style={styles.panels}>
            {!D.can && <NoteBox>{wt('kp.finish_ro')}</NoteBox>}
            {D.completed ? (
              <DoneProject
                pid={pid}
                D={D}
                notes={draft.notes ?? D.notes ?? ''}
                doneLine={doneLine}
                onNotes={notes => edit({ notes })}
                onSaveNotes={() => saveNotes(draft.notes ?? D.notes ?? '')}
                onReopen={() => ask({ action: 'reopen' })}
              />
            ) : (
              <OpenProject
                D={D}
                completion={completionOf(D, draft)}
                onEdit={edit}
                onKeepShop={keepShop}
                onFinish={() => ask({ action: 'complete' })}
                onDelete={() => ask({ action: 'delete' })}
              />
            )}
            {question && (
              <ConfirmSheet
                question={question}
                isMissing={unmet(D.must).length > 0}
                onConfirm={() => carryOut(question, D)}
                onClose={closeQuestion}
              />
            )}
          </View>
        )}
      </Gate>
    </Page>
  );
}

const styles = StyleSheet.create({ panels: { gap: 12 } });
