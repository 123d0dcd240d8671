import { useState } from 'react';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { PickedPhoto } from '@/ui/photos';
import type { NcrActions } from '../pieces';
import type { NcrPart, NcrPartPhoto, NcrRecord } from '../records';
import { decide } from './decide';

/** Photos from before the repair, from after it, and those taken for the check. */
export type Side = 'b' | 'a' | 'k';
export const SIDES: Side[] = ['b', 'a', 'k'];

/** `answer` is what the checker says. Photos stand here until they are sent. */
type PartForm = { note: string; answer: string } & Record<Side, PickedPhoto[]>;

export type PartProps = { record: NcrRecord; part: NcrPart; actions: NcrActions };

export type PartWork = ReturnType<typeof usePart>;

/** The name and the stored values of what is typed for a part. */
export const partDraft = ({ key }: NcrRecord, { id, note }: NcrPart) =>
  [`ncr ${key} part ${id}`, { note: note?.trim() ?? '', answer: '', b: [], a: [], k: [] } as PartForm] as const;

/** One part and what can be done with it. What was typed or photographed for it stays with it until it is sent. */
export function usePart({ record, part, actions }: PartProps) {
  const { id } = part;
  const ids = [id];
  const stored = part.note?.trim() ?? '';
  const draft = useDraft(...partDraft(record, part));

  const [isBusy, setBusy] = useState(false);
  /** A decision waits for the photos that it is about. */
  function alone<R>(deed: () => Promise<R>): Promise<R> {
    setBusy(true);
    return deed().finally(() => setBusy(false));
  }

  /** A colleague's note isn't written over unread. */
  async function storeNote(note: string) {
    const noteIn = ({ multi }: NcrRecord) => multi?.parts.find(each => each.id === id)?.note?.trim() ?? '';
    await actions.latest(now => ({ note: noteIn(now) }), { note });
    return actions.change('part_note', { part: id, note });
  }

  return {
    draft,
    isBusy,
    alone,
    hasNote: draft.values.note.trim() !== stored,
    async saveNote() {
      const note = draft.values.note.trim();
      if (note === stored) draft.drop(['note']);
      else await draft.save(() => storeNote(note), ['note']);
    },
    async removeNote() {
      if (!(await confirm(wt('ncr.note_del_q'), '', wt('common.delete'), true))) return;
      await storeNote('');
    },
    setStage: (stage: number) => decide({ record, actions }, ids, stage),
    review: (isOk: boolean) =>
      draft.save(({ answer = '' }) => decide({ record, actions }, ids, isOk ? 'ok' : 'rej', answer.trim()), ['answer']),
    undoReview: () => actions.change('parts_check', { ids, on: 0 }),
    sendPhotos: (side: Side) =>
      alone(() =>
        draft.save(
          ({ [side]: photos = [] }) =>
            actions.addPhotos('part_upload', photos, `&part=${id}${side === 'k' ? '&ph=a&k=1' : `&ph=${side}`}`),
          [side],
        ),
      ),
    async removePhoto({ id: f }: NcrPartPhoto) {
      if (!(await confirm(wt('ncr.photo_rm'), '', wt('common.delete'), true))) return;
      await actions.change('part_photo_remove', { part: id, f });
    },
    /** Files it among those from before or after the repair instead. */
    refile: ({ id: f, ph }: NcrPartPhoto) =>
      actions.change('part_photo_remove', { part: id, f, ph: ph === 'b' ? 'a' : 'b' }),
  };
}
