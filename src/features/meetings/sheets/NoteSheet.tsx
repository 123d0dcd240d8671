import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import type { Option } from '@/kit/choices';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { topicOf } from '../../tasks/base/MeetingLink';
import { type PastedTable, TablePaste } from '../../tasks/base/TablePaste';
import { TableView } from '../../tasks/base/TableView';
import { useHost } from '../host';
import { checkOpen, itemsIn, meetingOf } from '../minutes/deeds';
import type { MeetingItem } from '../records';

type Form = { kind: string; text: string; topic: string; table: PastedTable };

const noteForm = ({ kind, text, topic }: MeetingItem): Form => ({ kind, text, topic, table: null });

type Props = {
  /** Missing for a new one, which belongs to no meeting. */
  item?: MeetingItem;
  onClose: () => void;
};

/** A decision or a note. */
export function NoteSheet({ item, onClose }: Props) {
  const { pid, data: boot, look, send } = useHost();
  const { topics } = boot;
  const form = useRecordForm({
    name: `meeting note ${pid}`,
    host: { data: boot, look },
    opened: item,
    rows: now => (item ? itemsIn(now) : now.pinned_free),
    by: ({ by }) => by,
    formOf: (stored): Form =>
      stored ? noteForm(stored) : { kind: 'note', text: '', topic: topics[0]?.code ?? '', table: null },
    textOf: ({ text }) => text,
    check({ text, table }) {
      if (!text.trim()) throw new Error(wt('meet.text_req'));
      if (table === 'bad') throw new Error(wt('meet.table_bad'));
    },
    create: values => send('item_add', { meeting_id: 0, pin: 1, ...values, text: values.text.trim() }),
    async change({ table, ...values }, { id, table: stored }, { data }) {
      checkOpen(meetingOf(data, id));
      const own = stored.length ? stored : null;
      return send('item_update', { id, ...values, text: values.text.trim(), table: table ?? own });
    },
    onClose,
  });
  const { kind, topic, table } = form.values;
  const { record: stored, edit } = form;
  const note = newerNotes(form);
  const kinds: Option[] = [
    ['dec', wt('meet.dec')],
    ['note', wt('meet.note')],
  ];
  return (
    <Sheet
      visible
      title={wt(item ? 'meet.edit_item' : 'meet.pin_add')}
      onClose={form.close}
      actions={[{ label: wt('common.save'), primary: true, onPress: form.store }]}
    >
      <SegTabs full value={kind} options={item ? kinds : kinds.reverse()} onChange={kind => edit({ kind })} />
      {note('kind', now => wt(now === 'dec' ? 'meet.dec' : 'meet.note'))}
      <DraftText draft={form} name="text" multiline label={wt('meet.text')} />
      <Select
        label={wt('meet.col_topic')}
        value={topic}
        placeholder={topicOf(topic, topics).name}
        options={topics.map(({ code, name }): Option => [code, name])}
        onChange={topic => edit({ topic })}
      />
      {note('topic', now => topicOf(now, topics).name)}
      {!table && <TableView rows={stored?.table} />}
      <TablePaste value={table} onChange={table => edit({ table })} />
    </Sheet>
  );
}
