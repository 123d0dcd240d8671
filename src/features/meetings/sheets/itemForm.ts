import type { Fault } from '@/core/server/webDict';
import { isMe } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { type Attachment, attachmentName, joinFiles } from '@/shared/forms/attachments';
import type { PastedTable } from '../../tasks/base/TablePaste';
import type { Meeting, MeetingItem, MeetingsBoot } from '../records';
import { openMeetings } from '../rules';

/** In place of a meeting: one that is opened today, or none. */
export const TODAY = -1;
export const NO_MEETING = 0;

export type ItemForm = {
  kind: MeetingItem['kind'];
  meeting: number;
  topic: string;
  text: string;
  who: number;
  due: string;
  /** Empty while it follows the date. */
  reminder: string;
  table: PastedTable;
  files: Attachment[];
  keep: string;
  pin: boolean;
};

export const newItem = ({ meetings, topics }: MeetingsBoot, meeting?: Meeting, topic?: string): ItemForm => ({
  kind: 'task',
  text: '',
  who: 0,
  due: '',
  reminder: '',
  table: null,
  files: [],
  keep: '30',
  pin: false,
  meeting: (meeting ?? openMeetings(meetings)[0])?.id ?? TODAY,
  topic: topic ?? topics[0]?.code ?? '',
});

export function itemFault({ kind, text, table, who, due }: ItemForm): Fault | null {
  if (!text.trim()) return ['meet.text_req'];
  if (table === 'bad') return ['meet.table_bad'];
  return kind === 'task' && (!who || !due) ? ['meet.task_req'] : null;
}

export const itemBody = ({ kind, topic, text, table, who, due, reminder, pin }: ItemForm, files: string[]) => ({
  topic,
  kind,
  text: text.trim(),
  table,
  ...(kind === 'task' ? { who_id: who, due, reminder } : { pin }),
  ...(files.length > 0 && { files }),
});

/** All that may have been stored by an earlier try: its id and its text. */
export function storedIn({ meetings, pinned_free, tasks }: MeetingsBoot): [id: string, text: string][] {
  const others = new Set(tasks.flatMap(({ id, created_by }) => (isMe(created_by) ? [] : `task ${id}`)));
  const items = [...pinned_free, ...meetings.flatMap(each => each.items)];
  const all = [
    ...tasks.map(({ id, title }): [string, string] => [`task ${id}`, title]),
    ...items.map(({ id, text, task }): [string, string] =>
      task ? [`task ${task.id}`, task.title] : [`item ${id}`, text],
    ),
  ];
  return all.filter(([id]) => !others.has(id));
}

const KNOWN = /\.(pdf|xlsx?|csv|jpe?g|png|docx?|dwg|zip|txt)$/i;

export function joinPapers(held: Attachment[], picked: Attachment[]) {
  // Photos may come without a name.
  const strange = picked.find(({ name }) => name && !KNOWN.test(name));
  if (strange) throw new Error(t('Bu tür dosya eklenemez: {f}', { f: attachmentName(strange) }));
  return joinFiles(held, picked, { megabytes: 10 });
}
