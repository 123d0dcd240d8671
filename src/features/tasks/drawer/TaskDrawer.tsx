import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dayDate } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { useLeaveScreen } from '@/core/leaving';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useWaitingForms } from '@/core/useFormKey';
import { Button } from '@/kit/Button';
import { Link } from '@/kit/Link';
import { NoteBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { forgetTask } from '../base/forgetTask';
import { kindOf, MeetingBadge, TopicMark, topicOf } from '../base/MeetingLink';
import type { MeetingRef, MeetingTask, TaskContext } from '../base/records';
import { StatusTag } from '../base/TaskState';
import { Attachments } from './Attachments';
import { Details } from './Details';
import { EditTextSheet } from './EditTextSheet';
import { Happened } from './Happened';
import { Section } from './Section';
import { StatusPart } from './StatusPart';
import { Subtasks } from './Subtasks';
import { useTask } from './useTask';

type Props = {
  pid: number;
  id: string;
  /** Shown while the task is on its way. */
  no: string;
  /** Something was changed: lists and counts are old. */
  onChange: () => void;
  onMeeting: (meeting: MeetingRef) => void;
  /** Where the task stands among others of several projects: opens its own. */
  onProject?: () => void;
  onClose: () => void;
};

/** A task with everything around it. Whoever may act on it does so here. */
export function TaskDrawer({ pid, id, no, onChange, onMeeting, onProject, onClose }: Props) {
  const dict = useWebDict('meet.', 'common.');
  const { query, host, takeReply } = useTask(pid, id, ({ deleted }) => {
    onChange();
    if (deleted) onClose();
  });
  const leave = useLeaveScreen();
  const isInFront = useIsFocused();
  const ways = {
    onMeeting: (meeting: MeetingRef) => leave(() => onMeeting(meeting)),
    onProject: onProject && (() => leave(onProject)),
  };
  return (
    // Not over the page that a link opens, but there again on the way back.
    <Sheet visible={isInFront} title={no} onClose={() => leave(onClose)}>
      <Gate q={query} dict={dict}>
        {context =>
          context.task ? (
            <Task {...{ pid, context, host, takeReply }} {...ways} task={context.task} />
          ) : (
            <TrText style={WT.body}>{wt('meet.no_access')}</TrText>
          )
        }
      </Gate>
    </Sheet>
  );
}

type TaskProps = Pick<Props, 'pid' | 'onMeeting' | 'onProject'> &
  Pick<ReturnType<typeof useTask>, 'host' | 'takeReply'> & { context: TaskContext; task: MeetingTask };

function Task({ pid, context, task, host, takeReply, onMeeting, onProject }: TaskProps) {
  const { meeting, project, topics, manager, sees_all } = context;
  // Texts that wait to be sent are in sight as soon as their task is.
  const [isEditing, setEditing] = useState(useWaitingForms(`task texts ${task.id}`).includes(''));
  const isManager = toNumber(manager) > 0;
  const mayAct = isManager || toNumber(task.mine) > 0;
  const { no, title, desc, notes, ncr } = task;

  async function remove() {
    if (!(await confirm(wt('meet.del_task_q', { no }), '', wt('common.delete'), true))) return;
    await host.sendAsSeen(context, { op: 'delete' }, null);
    forgetTask(pid, task.id);
  }

  return (
    <>
      <View style={styles.head}>
        <Row>
          <StatusTag task={task} />
          {isManager && <Button sm icon="edit" title={wt('meet.edit_text')} onPress={() => setEditing(true)} />}
        </Row>
        <TrText accessibilityRole="header" style={WT.h2}>
          {title}
        </TrText>
        {onProject && project && <Link onPress={onProject}>{dotted(project.number, project.name)}</Link>}
        {meeting ? (
          <Row>
            <MeetingBadge no={meeting.no} onPress={() => onMeeting(meeting)} />
            <Link onPress={() => onMeeting(meeting)}>{dotted(kindOf(meeting), dayDate(meeting.date))}</Link>
          </Row>
        ) : (
          <TrText style={WT.note}>{wt('meet.no_meeting')}</TrText>
        )}
        {!isManager && <TopicMark topic={topicOf(task.topic, topics)} />}
      </View>
      {mayAct && <StatusPart key={task.status} context={context} task={task} host={host} />}
      <Details context={context} task={task} host={host} isManager={isManager} mayAct={mayAct} />
      {!!desc && desc !== title && (
        <Section title={wt('meet.desc')}>
          <TrText selectable style={WT.body}>
            {desc}
          </TrText>
        </Section>
      )}
      {ncr?.url?.startsWith('/ncr.php?') && (
        <Section>
          <Button title={dotted(wt('meet.ncr_open'), ncr.code)} onPress={() => openHref(ncr.url)} />
          <TrText style={WT.cap}>{wt('meet.ncr_hint')}</TrText>
        </Section>
      )}
      {!!notes && (
        <Section title={wt('common.note')}>
          <TrText selectable style={WT.body}>
            {notes}
          </TrText>
        </Section>
      )}
      <Attachments {...{ pid, task, mayAct, host, takeReply }} />
      <Subtasks task={task} host={host} mayEdit={mayAct && task.status !== 'done'} />
      <Happened context={context} task={task} host={host} mayWrite={mayAct || toNumber(sees_all) > 0} />
      {isManager && (
        <Section>
          <NoteBox>{wt('meet.del_only_pm')}</NoteBox>
          <Button kind="ghost" icon="trash" title={wt('meet.del_task')} onPress={remove} />
        </Section>
      )}
      {isEditing && <EditTextSheet task={task} host={host} onClose={() => setEditing(false)} />}
    </>
  );
}

const styles = StyleSheet.create({ head: { gap: 8 } });
