import { useState } from 'react';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import type { ClaimsHost } from '../host';
import { ClaimPhotos } from '../model/ClaimPhotos';
import { isOwnLog } from '../model/records';
import { rowKey } from './rules';

type Saved = { no?: string | null };

const EMPTY = { subject: '', note: '', photos: [] as string[], captions: {} as Record<string, string> };

/** From the site: something that the client should pay for, to be priced in the office. */
export function RequestSheet({ pid, data, look, send, tell, onClose }: ClaimsHost & { onClose: () => void }) {
  const [isUploading, setUploading] = useState(false);
  // With photos that wait for a line.
  const leave = useLeaveScreen();
  const form = useRecordForm({
    name: `change request ${pid}`,
    host: { data, look },
    rows: ({ nachtrag, logs }) => nachtrag.filter(row => isOwnLog(logs.nt[rowKey(row)])),
    idOf: rowKey,
    formOf: () => EMPTY,
    // The server lists it by its first line.
    textOf: ({ subject }) => subject.trim().split('\n')[0] ?? '',
    check({ subject }) {
      if (!subject.trim()) throw new Error(wt('ek.need_subj'));
    },
    create: ({ subject, note, photos, captions }) =>
      send<Saved>('ek_req', {
        subject: subject.trim(),
        note: note.trim(),
        photos: photos.map(f => ({ f, c: captions[f] ?? '' })),
      }),
    found: ({ title, no }) => ({ text: title ?? '', reply: { no } }),
    onClose,
    onStored: ({ no }) => tell(wt('ek.req.done', { no })),
  });
  const { photos, captions } = form.values;

  return (
    <Sheet
      visible
      title={wt('ek.req')}
      sub={data.project.number ?? ''}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('ek.req.send'), primary: true, disabled: isUploading, onPress: form.store }]}
    >
      <DraftText
        draft={form}
        name="subject"
        multiline
        label={wt('ek.req.subj')}
        placeholder={wt('ek.req.subj_ph')}
        maxLength={2000}
      />
      <ClaimPhotos
        {...{ pid, photos, captions }}
        canWrite
        of={form.name}
        onChange={form.edit}
        onUploading={setUploading}
      />
      <DraftText draft={form} name="note" multiline label={wt('ek.req.note')} maxLength={500} />
      <NoteBox>{wt('ek.req.hint')}</NoteBox>
    </Sheet>
  );
}
