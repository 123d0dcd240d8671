import { useState } from 'react';
import { fmtD, today as phoneDay } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { isMe } from '@/core/session/ownWork';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { isLate } from '../base/dates';
import type { MeetingTask, TaskContext } from '../base/records';
import { Section } from './Section';
import type { TaskHost } from './useTask';

type Props = { context: TaskContext; task: MeetingTask; host: TaskHost };

/** What becomes of a task: under way, done, open again or postponed. */
export function StatusPart({ context, task, host }: Props) {
  const { id, status, due, post, hist } = task;
  const today = context.today || phoneDay();
  /** Empty for today, also when that has become another day. */
  const [doneOn, setDoneOn] = useState('');
  const late = isLate(task);
  const draft = useDraft(`task postpone ${id}`, { date: '', reason: '' });
  // A date that waits to be sent is in sight.
  const [isPostponing, setPostponing] = useState(draft.isDirty);
  const { values, edit } = draft;
  /** The task's own until another is chosen, but for one that has passed. */
  const date = values.date || (!late && due) || '';

  const setStatus = (next: MeetingTask['status'], on?: string) =>
    host.sendAsSeen(
      context,
      { op: 'status', status: next, ...(on !== undefined && { done_on: on }) },
      { status: next },
    );

  async function postpone() {
    const reason = values.reason.trim();
    if (!reason) throw new Error(wt('meet.reason_req'));
    if (!date || date < today) throw new Error(wt('meet.date_past'));
    // His own words are there already if only the answer got lost: it would count as one more postponement.
    const isStored = date === due && hist.some(({ t, by }) => isMe(by) && t?.includes(reason));
    if (!isStored) {
      await draft.save(
        () =>
          host.sendAsSeen(
            context,
            { op: 'postpone', date, reason },
            { due: date, post: toNumber(post) + 1 },
          ) as Promise<object>,
      );
    }
    draft.drop();
    setPostponing(false);
  }

  if (status === 'done') {
    return (
      <Section>
        <Button title={wt('meet.reopen')} onPress={() => setStatus('open')} />
      </Section>
    );
  }
  const form = (
    <>
      <DateField label={wt('meet.new_date')} min={today} value={date} onChange={date => edit({ date })} />
      <TextField
        multiline
        label={wt('meet.reason')}
        placeholder={wt(late ? 'meet.reason_ph' : 'meet.postpone_ph')}
        value={values.reason}
        onChangeText={reason => edit({ reason })}
      />
      <Button kind={late ? 'pri' : undefined} icon="cal" title={wt('meet.save_date')} onPress={postpone} />
    </>
  );
  return (
    <Section>
      {late && (
        <AlertBox title={wt('meet.late_box', { d: fmtD(due) })}>
          {toNumber(post) > 0 && wt('meet.late_box_pm', { n: toNumber(post) + 1 })}
        </AlertBox>
      )}
      <Row>
        {!late && status !== 'prog' && <Button title={wt('meet.prog_btn')} onPress={() => setStatus('prog')} />}
        <Button
          kind={late ? undefined : 'pri'}
          icon="check"
          title={wt('meet.done_btn')}
          onPress={() => setStatus('done', doneOn < today ? doneOn : '')}
        />
      </Row>
      <DateField label={wt('meet.done_on')} past max={today} value={doneOn || today} onChange={setDoneOn} />
      {!late && (
        <Button
          kind="ghost"
          iconRight
          aria-expanded={isPostponing}
          title={wt('meet.postpone')}
          onPress={() => setPostponing(!isPostponing)}
        />
      )}
      {(late || isPostponing) && form}
    </Section>
  );
}
