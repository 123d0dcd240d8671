import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { History } from '@/kit/History';
import { TextField } from '@/kit/TextField';
import type { MeetingTask, TaskContext } from '../base/records';
import { Section } from './Section';
import type { TaskHost } from './useTask';

type Props = { context: TaskContext; task: MeetingTask; host: TaskHost; mayWrite: boolean };

/** What became of a task, and what people have to say about it. */
export function Happened({ context, task: { id, hist }, host, mayWrite }: Props) {
  const { values, edit, store } = useRecordForm({
    name: `task comment ${id}`,
    isInline: true,
    host: { data: context, look: host.look },
    rows: ({ task }) => task?.hist ?? [],
    idOf: ({ at, d, by, t }) => [at ?? d, by, t].join(' '),
    by: ({ by }) => by,
    formOf: () => ({ text: '' }),
    textOf: ({ text }) => text,
    create: ({ text }) => host.send({ op: 'update', text: text.trim() }),
    found: ({ t }, now) => ({ text: t, reply: now }),
  });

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
          <Button icon="send" title={wt('meet.comment_btn')} disabled={!values.text.trim()} onPress={store} />
        </>
      )}
      <History
        first={10}
        lines={hist
          .map(({ t, at, d, by, k, c }) => ({
            what: t,
            who: by,
            when: at || d,
            isBad: k === 'warn' || c === 'red',
          }))
          .reverse()}
      />
    </Section>
  );
}
