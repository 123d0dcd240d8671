import { fmtD } from '@/core/dates';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { History } from '@/kit/History';
import { TextField } from '@/kit/TextField';
import type { MeetingTask, TaskContext, TaskEvent } from '../base/records';
import { Section } from './Section';
import type { TaskHost } from './useTask';

type Props = { task: MeetingTask; host: TaskHost; mayWrite: boolean };

const idOf = ({ at, d, by, t }: TaskEvent) => [at ?? d, by, t].join(' ');

/** What became of a task, and what people have to say about it. */
export function Happened({ task: { id, hist }, host, mayWrite }: Props) {
  const { values, isDirty, edit, save } = useDraft(`task comment ${id}`, { text: '' });
  const createOnce = useCreateOnce<string, TaskContext | undefined>(`task comment ${id}`, isDirty);

  async function comment() {
    const text = values.text.trim();
    if (!text) return;
    await save(() =>
      createOnce({
        known: hist.map(idOf),
        body: { text },
        send: () => host.send({ op: 'update', text }),
        async find(isMine) {
          const now = await host.look();
          return now.task?.hist.some(event => isMine(idOf(event), event.t)) ? { reply: now } : undefined;
        },
      }),
    );
  }

  return (
    <Section title={wt('meet.hist_title')}>
      {mayWrite && (
        <>
          <TextField
            multiline
            placeholder={wt('meet.comment_ph')}
            value={values.text}
            onChangeText={text => edit({ text })}
          />
          <Button icon="send" title={wt('meet.comment_btn')} disabled={!values.text.trim()} onPress={comment} />
        </>
      )}
      <History
        first={10}
        lines={hist
          .map(({ t, at, d, by, k, c }) => ({
            what: t,
            who: by,
            when: at || fmtD(d),
            isBad: k === 'warn' || c === 'red',
          }))
          .reverse()}
      />
    </Section>
  );
}
