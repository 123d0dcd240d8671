import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { MeetingTask } from '../base/records';
import type { TaskHost } from './useTask';

const textsOf = ({ title, desc }: MeetingTask) => ({ title, desc: desc && desc !== title ? desc : '' });

type Props = { task: MeetingTask; host: TaskHost; onClose: () => void };

export function EditTextSheet({ task, host, onClose }: Props) {
  const { values, newer, edit, drop, leave, saveOver } = useDraft(`task texts ${task.id}`, textsOf(task));

  async function save() {
    if (!values.title.trim()) throw new Error(wt('meet.text_req'));
    await saveOver({
      look: host.look,
      read: ({ task: now }) => (now ? textsOf(now) : undefined),
      send: ({ title, desc }) => host.send({ op: 'edit', title: title.trim(), desc: desc.trim() }),
    });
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
      <TextField
        label={wt('meet.task_title')}
        maxLength={200}
        value={values.title}
        onChangeText={title => edit({ title })}
      />
      <NewerNote text={newer.title} onDrop={() => drop(['title'])} />
      <TextField multiline label={wt('meet.desc')} value={values.desc} onChangeText={desc => edit({ desc })} />
      <NewerNote text={newer.desc} onDrop={() => drop(['desc'])} />
    </Sheet>
  );
}
