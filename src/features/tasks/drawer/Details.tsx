import type { ComponentProps } from 'react';
import { asSeen } from '@/core/asSeen';
import { attempt } from '@/core/attempt';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { Fact, FactList } from '@/kit/Fact';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { isLate, TASK_REMINDERS } from '../base/dates';
import { topicOf } from '../base/MeetingLink';
import { nameWithAbsence } from '../base/members';
import type { MeetingTask, TaskContext, TaskOp } from '../base/records';
import { DueText, ReminderLine } from '../base/TaskState';
import { Section } from './Section';
import type { TaskHost } from './useTask';

const Info = (fact: ComponentProps<typeof Fact>) => (
  <FactList>
    <Fact {...fact} />
  </FactList>
);

type Props = { context: TaskContext; task: MeetingTask; host: TaskHost; isManager: boolean; mayAct: boolean };

/** Who, until when, and what the task is about. A choice is sent at once, but over no other that the user hasn't seen. */
export function Details({ context, task, host, isManager, mayAct }: Props) {
  const { members, topics } = context;
  const { status, who, who_id, due, topic, created_by, created_at, done_at, late_note } = task;
  const choose = (name: 'who_id' | 'due' | 'topic' | 'reminder', value: number | string) =>
    attempt(
      asSeen({
        shown: context,
        look: host.look,
        read: ({ task: now }) => ({ [name]: String(now?.[name] ?? '') }),
        wanted: { [name]: String(value) },
        send: () => host.send({ op: name === 'reminder' ? name : 'edit', [name]: value } as TaskOp),
      }),
    );
  const isDone = status === 'done';
  const reminder = task.reminder || 'd1+late';
  const codes = [...TASK_REMINDERS, ...(reminder === 'legacy' ? ['legacy'] : [])];
  const about = topicOf(topic, topics);
  const people = members.map((member): Option<number> => [member.id, nameWithAbsence(member)]);
  return (
    <Section title={wt('meet.info')}>
      {isManager && members.length > 0 ? (
        <Select
          label={wt('meet.who')}
          value={members.some(({ id }) => id === toNumber(who_id)) ? toNumber(who_id) : undefined}
          placeholder={who || '—'}
          options={people}
          onChange={who_id => choose('who_id', who_id)}
        />
      ) : (
        <Info label={wt('meet.who')} value={who} />
      )}
      {isManager && !isLate(task) ? (
        <DateField label={wt('meet.due')} value={due ?? ''} onChange={due => choose('due', due)} />
      ) : (
        <Info label={wt('meet.due')}>
          <DueText task={task} />
        </Info>
      )}
      {mayAct && !isDone ? (
        <Select
          label={wt('meet.reminder')}
          value={reminder}
          options={codes.map(code => [code, wt(`meet.rem.${code}`)])}
          onChange={reminder => choose('reminder', reminder)}
        />
      ) : (
        <Info label={wt('meet.reminder')} value={wt(`meet.rem.${reminder}`)} />
      )}
      <ReminderLine task={task} />
      {isManager && (
        <Select
          label={wt('meet.col_topic')}
          value={about.code}
          placeholder={about.name}
          options={topics.map(({ code, name }) => [code, name])}
          onChange={topic => choose('topic', topic)}
        />
      )}
      <Info label={wt('meet.created_by')} value={dotted(created_by, fmtD(created_at?.slice(0, 10)))} />
      {isDone && !!done_at && (
        <Info label={wt('meet.done_at_l')} value={fmtD(done_at.slice(0, 10))}>
          {!!late_note && <TrText style={WT.note}>{late_note}</TrText>}
        </Info>
      )}
    </Section>
  );
}
