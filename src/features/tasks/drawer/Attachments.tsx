import { triesOf } from '@/core/offline/useTries';
import { wt } from '@/core/server/webDict';
import { postFiles } from '@/shared/forms/postFiles';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import type { PickedPhoto } from '@/ui/photos';
import type { MeetingTask, TaskContext } from '../base/records';
import { TableView } from '../base/TableView';
import { TaskFiles } from '../base/TaskFiles';
import { Section } from './Section';
import type { TaskHost } from './useTask';

type Props = {
  pid: number;
  task: MeetingTask;
  mayAct: boolean;
  host: Pick<TaskHost, 'look'>;
  takeReply: (reply: TaskContext) => Promise<unknown>;
};

/** The table and the files of a task; photos go up as soon as they are picked. */
export function Attachments({ pid, task: { id, files, table }, mayAct, host, takeReply }: Props) {
  /** Those that were stored though the answer got lost aren't sent a second time. */
  async function send(photos: PickedPhoto[]) {
    const tries = triesOf<readonly string[]>(`task photos ${id}`);
    const [before = files.map(file => file.id)] = tries.unheard();
    const stored = tries.unheard().length ? (await host.look()).task?.files : [];
    if ((stored ?? []).filter(file => !before.includes(file.id)).length >= photos.length) {
      tries.forget();
      return {};
    }
    const path = `/api/meetings.php?a=task_upload&pid=${pid}&id=${encodeURIComponent(id)}`;
    await tries.send(before, async () => takeReply(await postFiles<TaskContext>(path, {}, photos)));
    return {};
  }

  if (!files.length && !table.length && !mayAct) return null;
  return (
    <Section title={wt('meet.attach')}>
      <TableView rows={table} />
      <TaskFiles pid={pid} files={files} />
      {mayAct && <StoredPhotos of={`task ${id}`} path={send} />}
    </Section>
  );
}
