import { isYes } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Fact, FactList } from '@/kit/Fact';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import { NewerNote } from '@/shared/forms/NewerNote';
import { type ChatReport, REPORT_STATES } from './records';

type Props = {
  report: ChatReport;
  look: () => Promise<ChatReport | undefined>;
  onSaved: () => unknown;
  onClose: () => void;
};

const formOf = ({ status, admin_note }: ChatReport) => ({ status, note: admin_note ?? '' });

const stateText = (status: ChatReport['status']) => wt(`chat.mod.${status}`);

/** What was reported, and what the administrators make of it. */
export function ReviewSheet({ report, look, onSaved, onClose }: Props) {
  const { id, user_name, reporter_name, reason, message_body, photo_id, has_audio, file_id } = report;
  const draft = useDraft(`chat review ${id}`, formOf(report));
  const { values, newer, edit, saveOver, drop, leave } = draft;

  async function save() {
    const saved = await saveOver({
      look,
      read: now => now && formOf(now),
      send: review => api('/api/chat_moderation.php?a=review', { id, ...review }),
    });
    if (!saved) return;
    onClose();
    onSaved();
  }

  const enclosed = dotted(
    !!photo_id && wt('chat.photo'),
    isYes(has_audio) && wt('chat.voice'),
    !!file_id && wt('chat.file'),
  );
  return (
    <Sheet
      visible
      title={wt('chat.mod.reports')}
      onClose={() => leave(onClose)}
      actions={[
        { label: wt('common.cancel'), kind: 'ghost', onPress: () => void leave(onClose) },
        { label: wt('common.save'), primary: true, onPress: save },
      ]}
    >
      <FactList>
        <Fact half label={wt('chat.mod.reporter')} value={reporter_name} />
        <Fact half label={wt('chat.mod.user')} value={user_name} />
        <Fact label={wt('chat.mod.reason')} value={reason} />
        <Fact label={wt('chat.mod.message')} value={dotted(message_body, enclosed)} />
      </FactList>
      <Select
        label={wt('chat.mod.status')}
        value={values.status}
        options={REPORT_STATES.map(state => [state, stateText(state)] as const)}
        onChange={status => edit({ status })}
      />
      <NewerNote text={newer.status && stateText(newer.status)} onDrop={() => drop(['status'])} />
      <DraftText draft={draft} name="note" multiline maxLength={2000} label={wt('chat.mod.note')} />
    </Sheet>
  );
}
