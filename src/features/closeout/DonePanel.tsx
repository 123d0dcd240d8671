import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { FollowUps } from './FollowUps';
import { NotesField } from './NotesField';
import type { CloseOutData, CompletionMemo } from './records';
import { type Completion, labels, withDetails } from './rules';

type Props = {
  pid: number;
  project: CloseOutData;
  draft: Draft<Completion>;
  /** Says that the notes are saved. */
  doneLine: ReactNode;
  onSaveNotes: () => Promise<void>;
  onReopen: () => void;
};

export function DonePanel({ pid, project, draft, doneLine, onSaveNotes, onReopen }: Props) {
  const { cm, fu, can, can_reopen } = project;
  return (
    <Panel title={wt('kp.done_h')} lead={wt('kp.done_p')} bodyStyle={styles.column}>
      {cm?.at && <Memo {...cm} />}
      {fu && fu.rest + fu.defect + fu.tasks !== 0 && (
        <View style={styles.block}>
          <TrText style={WT.bodyB}>{wt('kp.fu_h')}</TrText>
          <FollowUps pid={pid} fu={fu} />
        </View>
      )}
      <View style={styles.buttons}>
        <Button kind="pri" title={wt('kp.summary')} onPress={() => openHref(`/proje_ozeti.php?pid=${pid}`)} />
        {can_reopen && <Button title={wt('kp.reopen')} onPress={onReopen} />}
      </View>
      <NotesField draft={draft} editable={can} />
      {can && (
        <View style={styles.save}>
          <Button title={wt('kp.notes_save')} onPress={onSaveNotes} />
          {doneLine}
        </View>
      )}
    </Panel>
  );
}

/** What was still open when the project was completed, and why it was completed all the same. */
function Memo({ at, by = '', must, warn, reason }: CompletionMemo) {
  const when = { n: by, d: fmtD(at) };
  return (
    <View style={styles.memo}>
      <TrText style={WT.bodyB}>{wt(must.length ? 'kp.cm_must_h' : 'kp.cm_warn_h', when)}</TrText>
      {must.length > 0 && <TrText style={WT.text}>{wt('kp.cm_must', { m: withDetails(must) })}</TrText>}
      {warn.length > 0 && <TrText style={WT.text}>{wt('kp.cm_warn', { m: labels(warn, ' · ') })}</TrText>}
      {!!reason && <TrText style={WT.text}>{wt('kp.cm_reason', { r: reason })}</TrText>}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 16 },
  block: { gap: 4 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  save: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  memo: {
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: W.soonLn,
    borderRadius: W.r.ctl,
    backgroundColor: W.soonBg,
  },
});
