import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { asTrimmed } from '@/shared/forms/asTrimmed';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { topicOf } from '../../tasks/base/MeetingLink';
import { type PastedTable, TablePaste } from '../../tasks/base/TablePaste';
import { TableView } from '../../tasks/base/TableView';
import { useHost } from '../host';
import { checkOpen, itemIn, meetingOf } from '../minutes/deeds';
import type { MeetingItem } from '../records';
import { storedIn } from './itemForm';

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
  const name = `meeting note ${pid} ${item?.id ?? 'new'}`;
  const stored = item && (itemIn(boot, item.id) ?? item);
  const draft = useDraft<Form>(
    name,
    stored ? noteForm(stored) : { kind: 'note', text: '', topic: topics[0]?.code ?? '', table: null },
    { proposed: !stored },
  );
  const { values, isDirty, edit, leave, save, saveOver } = draft;
  const createOnce = useCreateOnce<string, object | undefined>(name, isDirty);
  const { kind, text, topic, table } = values;

  const create = () =>
    createOnce({
      known: storedIn(boot).map(([id]) => id),
      body: { kind, topic, text: text.trim(), table },
      send: () => send('item_add', { meeting_id: 0, pin: 1, kind, topic, text: text.trim(), table }),
      async find(isMine) {
        const own = storedIn(await look()).find(([id, known]) => isMine(id, known));
        return own && { reply: {} };
      },
    });

  const update = ({ id }: MeetingItem) =>
    saveOver({
      look,
      read(now) {
        const latest = itemIn(now, id);
        return latest && noteForm(latest);
      },
      merge: { text: asTrimmed },
      send(form, _, now) {
        checkOpen(meetingOf(now, id));
        const own = itemIn(now, id)?.table ?? [];
        const { table, ...fields } = form;
        return send('item_update', {
          id,
          ...fields,
          text: form.text.trim(),
          table: table ?? (own.length ? own : null),
        });
      },
    });

  async function store() {
    if (!text.trim()) throw new Error(wt('meet.text_req'));
    if (table === 'bad') throw new Error(wt('meet.table_bad'));
    if ((item && !isDirty) || (await (item ? update(item) : save(create)))) onClose();
  }

  const note = newerNotes(draft);
  const kinds: Option[] = [
    ['dec', wt('meet.dec')],
    ['note', wt('meet.note')],
  ];
  return (
    <Sheet
      visible
      title={wt(item ? 'meet.edit_item' : 'meet.pin_add')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: store }]}
    >
      <SegTabs full value={kind} options={item ? kinds : kinds.reverse()} onChange={kind => edit({ kind })} />
      {note('kind', now => wt(now === 'dec' ? 'meet.dec' : 'meet.note'))}
      <DraftText draft={draft} name="text" multiline label={wt('meet.text')} />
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
