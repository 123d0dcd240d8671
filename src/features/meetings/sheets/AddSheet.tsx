import { useRef, useState } from 'react';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { NoteBox } from '@/kit/notices';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { sendEach } from '@/shared/forms/attachments';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { PickedFiles } from '@/shared/forms/PickedFiles';
import { postFiles } from '@/shared/forms/postFiles';
import { TASK_REMINDERS } from '../../tasks/base/dates';
import { topicOf } from '../../tasks/base/MeetingLink';
import { TablePaste } from '../../tasks/base/TablePaste';
import { useHost } from '../host';
import { checkOpen } from '../minutes/deeds';
import type { Meeting, MeetingRisk } from '../records';
import { openMeetings } from '../rules';
import { labelOf, memberOptions } from '../words';
import { type ItemForm, itemBody, itemFault, joinPapers, NO_MEETING, newItem, storedIn, TODAY } from './itemForm';

type Props = {
  /** Whose minutes it goes into, and under what; else the user chooses. */
  meeting?: Meeting;
  topic?: string;
  /** What the task is to lower. */
  risk?: MeetingRisk;
  onClose: () => void;
};

/** Something to do, a decision or a note. */
export function AddSheet({ meeting, topic, risk, onClose }: Props) {
  const { pid, data: boot, look, send } = useHost();
  const { members, topics, today } = boot;
  // A meeting that somebody opens meanwhile doesn't take the place of the one that he sees.
  const [fresh] = useState<ItemForm>(() => newItem(boot, meeting, topic));
  const { values, edit, store, close } = useRecordForm({
    name: ['meeting item', pid, meeting?.id, topic, risk?.id].join(' '),
    host: { data: boot, look },
    rows: storedIn,
    idOf: ([id]) => id,
    formOf: () => fresh,
    textOf: item => item.text,
    check(item) {
      const fault = itemFault(item);
      if (fault) throw new Error(wt(...fault));
    },
    create,
    found: ([, stored]) => ({ text: stored, reply: {} }),
    onClose,
    onStored(_, { kind, who }) {
      const member = members.find(({ id }) => kind === 'task' && id === who);
      if (member?.away) say(wt('deputy.task_warn', { n: member.name, l: member.away }));
    },
  });
  const sentFiles = useRef(new Map<string, string>()).current;
  const { kind, text, who, due, table, files, keep, pin } = values;
  const isTask = kind === 'task';
  const isLate = !!due && due < today;
  const reminder = values.reminder || (isLate ? 'none' : 'd1+late');
  const open = openMeetings(boot.meetings);
  const into = values.meeting === NO_MEETING && !isTask ? (open[0]?.id ?? TODAY) : values.meeting;
  // When somebody has closed its minutes, the user chooses where his words go.
  const home = meeting && open.find(({ id }) => id === meeting.id);

  /**
   * Where it goes as things stand by now. A colleague may have opened today's meeting since, or an earlier try has: the
   * minutes stay in one piece.
   */
  async function findMeeting() {
    if (into === NO_MEETING) return into;
    const now = await look();
    if (into !== TODAY) {
      checkOpen(now.meetings.find(({ id }) => id === into));
      return into;
    }
    const found = openMeetings(now.meetings).find(({ kind, date }) => kind === 'weekly' && date === now.today);
    return (
      found?.id ?? toNumber((await send<{ id: number }>('meeting_create', { kind: 'weekly', date: now.today }))?.id)
    );
  }

  const upload = () =>
    sendEach(files, sentFiles, async file => {
      const path = `/api/meetings.php?a=upload&pid=${pid}`;
      const [stored] = (await postFiles<{ files: { id: string }[] }>(path, { keep }, [file])).files;
      if (!stored) throw new Error(t('Dosya alınamadı — tekrar deneyin.'));
      return stored.id;
    });

  async function create(item: ItemForm): Promise<object | undefined> {
    const body = itemBody({ ...item, reminder }, (await upload()) ?? []);
    const meeting_id = await findMeeting();
    return send('item_add', { meeting_id, ...body, ...(risk && { risk_id: risk.id }) });
  }

  // Whoever was there stands first.
  const isIn = ({ id }: { id: number }) => !!meeting?.people.includes(id);
  const people = [...members.filter(isIn), ...members.filter(member => !isIn(member))];
  const title = risk
    ? wt('meet.rk_task_t', { no: risk.no })
    : home
      ? wt('meet.add_to', { t: topicOf(values.topic, topics).name })
      : wt('meet.add_action');
  return (
    <Sheet
      visible
      title={title}
      sub={risk?.title ?? (home && labelOf(home))}
      onClose={close}
      actions={[{ label: wt('meet.add'), primary: true, onPress: store }]}
    >
      {!risk && (
        <SegTabs
          full
          value={kind}
          options={[
            ['task', wt('meet.task')],
            ['dec', wt('meet.dec')],
            ['note', wt('meet.note')],
          ]}
          onChange={kind => edit({ kind })}
        />
      )}
      {!home && (
        <Select
          label={wt('meet.pick_meeting')}
          value={into}
          placeholder={wt('meet.pick')}
          options={[
            ...open.map((each): Option<number> => [each.id, labelOf(each)]),
            [TODAY, wt('meet.new_meeting_today')],
            ...(isTask ? [[NO_MEETING, wt('meet.no_meeting_opt')] as const] : []),
          ]}
          onChange={meeting => edit({ meeting })}
        />
      )}
      {(!home || topic === undefined) && (
        <Select
          label={wt('meet.col_topic')}
          value={values.topic}
          placeholder={topicOf(values.topic, topics).name}
          options={topics.map(({ code, name }): Option => [code, name])}
          onChange={topic => edit({ topic })}
        />
      )}
      <TextField
        multiline
        label={wt('meet.text')}
        placeholder={wt('meet.text_ph')}
        value={text}
        onChangeText={text => edit({ text })}
      />
      {isTask && (
        <>
          <Select
            label={wt('meet.who')}
            placeholder={wt('meet.pick')}
            value={who}
            options={memberOptions(people)}
            onChange={who => edit({ who })}
          />
          <DateField {...EVER} label={wt('meet.due')} value={due} onChange={due => edit({ due })} />
          <Select
            label={wt('meet.reminder')}
            value={reminder}
            options={TASK_REMINDERS.map((each): Option => [each, wt(`meet.rem.${each}`)])}
            onChange={reminder => edit({ reminder })}
          />
        </>
      )}
      <TablePaste value={table} onChange={table => edit({ table })} />
      <PickedFiles
        label={wt('meet.files')}
        files={files}
        types={['*/*']}
        join={joinPapers}
        onChange={files => edit({ files })}
      />
      {files.length > 0 && (
        <Select
          label={wt('meet.keep')}
          value={keep}
          options={['30', '1g', 'kal'].map((each): Option => [each, wt(`meet.keep.${each}`)])}
          onChange={keep => {
            // What has gone up is kept as it was chosen then.
            sentFiles.clear();
            edit({ keep });
          }}
        />
      )}
      {!isTask && (
        <Check label={wt('meet.pin')} sub={wt('meet.pin_hint')} value={pin} onChange={pin => edit({ pin })} />
      )}
      <NoteBox>{`${wt(`meet.mail_${kind}`)} ${isTask && isLate ? wt('meet.late_in_hint') : ''}`.trim()}</NoteBox>
    </Sheet>
  );
}
