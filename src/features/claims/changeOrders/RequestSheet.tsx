import { useState } from 'react';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import type { ClaimsHost } from '../host';
import { ClaimPhotos } from '../model/ClaimPhotos';
import { rowKey } from './rules';

type Saved = { no?: string | null };

const EMPTY = { subject: '', note: '', photos: [] as string[], captions: {} as Record<string, string> };

/** From the site: something that the client should pay for, to be priced in the office. */
export function RequestSheet({ pid, data, look, send, tell, onClose }: ClaimsHost & { onClose: () => void }) {
  const name = `change request ${pid}`;
  const { values, isDirty, edit, leave, save } = useDraft(name, EMPTY);
  const createOnce = useCreateOnce<string, Saved | undefined>(name, isDirty);
  const [isUploading, setUploading] = useState(false);
  const { subject, note, photos, captions } = values;

  async function submit() {
    if (!subject.trim()) throw new Error(wt('ek.need_subj'));
    const body = {
      subject: subject.trim(),
      note: note.trim(),
      photos: photos.map(f => ({ f, c: captions[f] ?? '' })),
    };
    const saved = await save(() =>
      createOnce({
        known: data.nachtrag.map(rowKey),
        // The server lists it by its first line.
        body: { ...body, title: body.subject.split('\n')[0] },
        send: () => send<Saved>('ek_req', body),
        async find(isMine) {
          const own = (await look()).nachtrag.find(row => isMine(rowKey(row), row.title));
          return own && { reply: { no: own.no } };
        },
      }),
    );
    if (!saved) return;
    tell(wt('ek.req.done', { no: saved.no }));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ek.req')}
      sub={data.project.number ?? ''}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('ek.req.send'), primary: true, disabled: isUploading, onPress: submit }]}
    >
      <TextField
        multiline
        label={wt('ek.req.subj')}
        placeholder={wt('ek.req.subj_ph')}
        maxLength={2000}
        value={subject}
        onChangeText={text => edit({ subject: text })}
      />
      <ClaimPhotos {...{ pid, photos, captions }} canWrite of={name} onChange={edit} onUploading={setUploading} />
      <TextField
        multiline
        label={wt('ek.req.note')}
        maxLength={500}
        value={note}
        onChangeText={text => edit({ note: text })}
      />
      <NoteBox>{wt('ek.req.hint')}</NoteBox>
    </Sheet>
  );
}
