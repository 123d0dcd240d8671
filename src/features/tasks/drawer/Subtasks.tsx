import { attempt } from '@/core/attempt';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { TextField } from '@/kit/TextField';
import type { MeetingTask } from '../base/records';
import { Section } from './Section';
import type { TaskHost } from './useTask';

type Props = { task: MeetingTask; host: TaskHost; mayEdit: boolean };

/** The server takes the list as a whole: each change is laid over the list as it is by then. */
export function Subtasks({ task: { id, subs }, host, mayEdit }: Props) {
  const { values, edit, save } = useDraft(`task sub ${id}`, { text: '' });
  if (!subs.length && !mayEdit) return null;

  const tick = (text: string, isOn: boolean) =>
    host.sendOver(now => ({
      op: 'subs',
      subs: now.subs.map(sub => (sub[0] === text ? ([text, isOn] as const) : sub)),
    }));

  async function add() {
    const text = values.text.trim();
    if (!text) return;
    await save(() =>
      // After a lost answer it is there already.
      host.sendOver(now =>
        now.subs.some(([known]) => known === text) ? null : { op: 'subs', subs: [...now.subs, [text, false]] },
      ),
    );
  }

  return (
    <Section title={wt('meet.subtasks')}>
      {subs.map(([text, isDone], i) => (
        <Check
          key={i}
          label={text}
          value={toNumber(isDone) > 0}
          disabled={!mayEdit}
          onChange={isOn => attempt(tick(text, isOn))}
        />
      ))}
      {mayEdit && (
        <>
          <TextField placeholder={wt('meet.sub_add')} value={values.text} onChangeText={text => edit({ text })} />
          <Button icon="plus" title={wt('meet.add')} disabled={!values.text.trim()} onPress={add} />
        </>
      )}
    </Section>
  );
}
