import { confirm, say } from '@/core/dialogs';
import { sendOnce } from '@/core/offline/sendOnce';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ChatMessage } from '../records';

type Props = {
  pid: number;
  message: ChatMessage;
  onChanged: (blocked: ChatMessage['user_id']) => Promise<unknown>;
  onClose: () => void;
};

/** What can be done about somebody else's message: tell the administrators, or see no more of him. */
export function MessageSheet({ pid, message, onChanged, onClose }: Props) {
  const { id, user_id, user_name } = message;
  const { values, edit, save, leave } = useDraft(`chat report ${id}`, { reason: '' });
  const post = (action: string, more = {}) =>
    api(`/api/chat_moderation.php?a=${action}`, { pid, message_id: Number(id), ...more });

  async function report() {
    const reason = values.reason.trim();
    if (!reason) throw new Error(wt('chat.mod.reason_required'));
    if (!(await save(() => sendOnce(`chat report ${id}`, () => post('report', { reason }))))) return;
    onClose();
    say(wt('chat.mod.sent'), wt('chat.mod.report_hint'));
  }

  async function block() {
    if (!(await confirm(wt('chat.mod.block_q'), wt('chat.mod.block_hint'), wt('chat.mod.block'), true))) return;
    await post('block');
    await onChanged(user_id);
    onClose();
  }

  return (
    <Sheet visible title={wt('chat.mod.actions')} sub={user_name} onClose={() => leave(onClose)}>
      <TrText style={WT.body}>{wt('chat.mod.report_hint')}</TrText>
      <TextField
        multiline
        maxLength={2000}
        label={wt('chat.mod.reason')}
        value={values.reason}
        onChangeText={reason => edit({ reason })}
      />
      <Button kind="pri" title={wt('chat.mod.report')} disabled={!values.reason.trim()} onPress={report} />
      <TrText style={WT.body}>{wt('chat.mod.block_hint')}</TrText>
      <Button title={wt('chat.mod.block')} onPress={block} />
    </Sheet>
  );
}
