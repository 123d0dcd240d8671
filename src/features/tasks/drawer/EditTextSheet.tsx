import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import type { MeetingTask } from '../base/records';
import type { TaskHost } from './useTask';

const textsOf = ({ title, desc }: MeetingTask) => ({ title, desc: desc && desc !== title ? desc : '' });

type Props = { task: MeetingTask; host: TaskHost; onClose: () => void };

export function EditTextSheet({ task, host, onClose }: Props) {
  const draft = useDraft(`task texts ${task.id}`, textsOf(task));
  const { values, isDirty, leave, saveOver } = draft;

  async function save() {
    if (!values.title.trim()) throw new Error(wt('meet.text_req'));
    if (isDirty) {
      await saveOver({
        look: host.look,
        read: ({ task: now }) => (now ? textsOf(now) : undefined),
        send: ({ title, desc }) => host.send({ op: 'edit', title: title.trim(), desc: desc.trim() }),
      });
    }
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('meet.edit_text')}
      sub={task.no}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      <DraftText draft={draft} name="title" label={wt('meet.task_title')} maxLength={200} />
      <DraftText draft={draft} name="desc" multiline label={wt('meet.desc')} />
    </Sheet>
  );
}
