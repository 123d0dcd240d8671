import { wt } from '@/core/server/webDict';
import { postFiles } from '@/shared/forms/postFiles';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import type { MeetingTask, TaskContext } from '../base/records';
import { TableView } from '../base/TableView';
import { TaskFiles } from '../base/TaskFiles';
import { Section } from './Section';

type Props = {
  pid: number;
  task: MeetingTask;
  mayAct: boolean;
  takeReply: (reply: TaskContext) => Promise<unknown>;
};

/** The table and the files of a task; photos go up as soon as they are picked. */
export function Attachments({ pid, task: { id, files, table }, mayAct, takeReply }: Props) {
  if (!files.length && !table.length && !mayAct) return null;
  return (
    <Section title={wt('meet.attach')}>
      <TableView rows={table} />
      <TaskFiles pid={pid} files={files} />
      {mayAct && (
        <StoredPhotos
          of={`task ${id}`}
          path={async photos => {
            const path = `/api/meetings.php?a=task_upload&pid=${pid}&id=${encodeURIComponent(id)}`;
            await takeReply(await postFiles<TaskContext>(path, {}, photos));
            return {};
          }}
        />
      )}
    </Section>
  );
}
