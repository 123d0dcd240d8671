import { useState } from 'react';
import { attempt } from '@/core/attempt';
import { toNumber } from '@/core/figures';
import { useTries } from '@/core/offline/useTries';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { TextField } from '@/kit/TextField';
import type { MeetingTask } from '../base/records';
import { Section } from './Section';
import type { TaskHost } from './useTask';

type Props = { task: MeetingTask; host: TaskHost; mayEdit: boolean };

const named = (subs: MeetingTask['subs'], text: string) => subs.filter(([known]) => known === text).length;

/**
 * The server takes the list as a whole: each change is laid over the list as it is by then. Two may have the same name: a
 * tick is for the first or the second of it.
 */
export function Subtasks({ task: { id, subs }, host, mayEdit }: Props) {
  const { values, edit, save } = useDraft(`task sub ${id}`, { text: '' });
  const tries = useTries<{ text: string; before: number }>(`task sub ${id}`, !!values.text);
  /** Ticks that nobody has answered yet. */
  const [ticks, setTicks] = useState<Record<string, boolean>>({});
  if (!subs.length && !mayEdit) return null;

  async function tick(text: string, nth: number, isOn: boolean) {
    const key = `${nth} ${text}`;
    setTicks(now => ({ ...now, [key]: isOn }));
    try {
      await host.sendOver(now => ({
        op: 'subs',
        subs: now.subs.map((sub, i) =>
          sub[0] === text && named(now.subs.slice(0, i), text) === nth ? ([text, isOn] as const) : sub,
        ),
      }));
    } finally {
      // He may have pressed again.
      setTicks(now => {
        const { [key]: last, ...others } = now;
        return last === isOn ? others : now;
      });
    }
  }

  async function add() {
    const text = values.text.trim();
    if (!text) return;
    const lost = tries.unheard().find(each => each.text === text);
    await save(() =>
      tries.send(lost ?? { text, before: named(subs, text) }, () =>
        host.sendOver(now =>
          lost && named(now.subs, text) > lost.before ? null : { op: 'subs', subs: [...now.subs, [text, false]] },
        ),
      ),
    );
  }

  return (
    <Section title={wt('meet.subtasks')}>
      {subs.map(([text, isDone], i) => {
        const nth = named(subs.slice(0, i), text);
        return (
          <Check
            key={i}
            label={text}
            value={ticks[`${nth} ${text}`] ?? toNumber(isDone) > 0}
            disabled={!mayEdit}
            onChange={isOn => attempt(tick(text, nth, isOn))}
          />
        );
      })}
      {mayEdit && (
        <>
          <TextField placeholder={wt('meet.sub_add')} value={values.text} onChangeText={text => edit({ text })} />
          <Button icon="plus" title={wt('meet.add')} disabled={!values.text.trim()} onPress={add} />
        </>
      )}
    </Section>
  );
}
