import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { mergeChosen } from '@/shared/forms/mergePhotos';
import { newerNotes } from '@/shared/forms/newerNotes';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import type { ChecklistsHost } from './host';
import type { CheckItem, Checklists, CheckTick } from './records';
import { tickPhoto, uploadPath } from './requests';

type Props = {
  host: ChecklistsHost;
  item: CheckItem;
  stage: string;
  /** As it was opened: somebody may untick it meanwhile. */
  opened: CheckTick;
  onClose: () => void;
};

const formOf = ({ at, value, note, photos }: CheckTick) => ({
  date: (at ?? '').slice(0, 10),
  value: value ?? '',
  note: note ?? '',
  photos,
});

/** When an item was checked, and what came of it. */
export function TickSheet({ host, item, stage, opened, onClose }: Props) {
  const { pid, data, look, send } = host;
  const { today } = data;
  const tickIn = ({ ticks }: Checklists) => ticks[stage]?.[item.id] ?? opened;
  const name = `tick ${pid} ${stage} ${item.id}`;
  const draft = useDraft(name, formOf(tickIn(data)));
  const { values, edit } = draft;
  const [isUploading, setUploading] = useState(false);
  const leave = useLeaveScreen();

  async function store() {
    if (values.date > today) throw new Error(wt('ac.date_hint'));
    await draft.saveOver({
      look,
      read: now => formOf(tickIn(now)),
      send: ({ value, note, ...form }) =>
        send('tick', { item: item.id, stage, done: 1, ...form, value: value.trim(), note: note.trim() }),
      merge: { photos: mergeChosen },
    });
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ac.detail')}
      sub={item.label}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, disabled: isUploading, onPress: store }]}
    >
      <DateField
        past
        label={wt('ac.date')}
        hint={wt('ac.date_hint')}
        value={values.date}
        max={today}
        onChange={date => edit({ date })}
      />
      {newerNotes(draft)('date', fmtD)}
      <DraftText label={wt('ac.value')} placeholder={wt('ac.value_ph')} maxLength={120} draft={draft} name="value" />
      <DraftText multiline label={wt('common.note')} maxLength={500} draft={draft} name="note" />
      <StoredPhotos
        label={wt('ac.photos')}
        of={name}
        path={uploadPath(pid, item.id)}
        photos={values.photos}
        urlOf={file => tickPhoto(pid, file)}
        onChange={photos => edit({ photos })}
        onUploading={setUploading}
      />
    </Sheet>
  );
}
