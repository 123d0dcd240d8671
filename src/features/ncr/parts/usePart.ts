import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { unsavedIn, useDraft } from '@/core/useDraft';
import type { PickedPhoto } from '@/ui/photos';
import { partState } from '../model/parts';
import type { NcrActions } from '../pieces';
import type { NcrPart, NcrPartPhoto, NcrRecord } from '../records';
import { type Decision, decideParts } from './decide';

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

/** A deed on all parts or several leaves behind what is typed or photographed for one: that has to be saved before. */
export function needSaved(record: NcrRecord, chosen: readonly NcrPart[] = record.multi?.parts ?? []) {
  const unsaved = chosen.filter(part => unsavedIn(...partDraft(record, part)).length);
  const l = unsaved.map(({ label }) => label).join(', ');
  if (l) throw new Error(t('Önce bu parçaların notlarını ve fotoğraflarını kaydedin: {l}', { l }));
}

/** One part and what can be done with it. What was typed or photographed for it stays with it until it is sent. */
export function usePart({ record, part, actions }: PartProps) {
  const { id } = part;
  const { multi } = record;
  const ids = [id];
  const stored = part.note?.trim() ?? '';
  const draft = useDraft(...partDraft(record, part));
  /** A blank at its end alone is none. */
  const hasNote =
    draft.changed.includes('note') && (draft.values.note === stored || draft.values.note.trim() !== stored);

  const [isBusy, setBusy] = useState(false);
  /** A decision waits for the photos that it is about. */
  function alone<R>(deed: () => Promise<R>): Promise<R> {
    setBusy(true);
    return deed().finally(() => setBusy(false));
  }

  const formIn = (now: NcrRecord) => {
    const found = now.multi?.parts.find(each => each.id === id);
    if (!found) throw new Error(t('Seçilen parçalar artık bu NCR’de değil.'));
    return partDraft(now, found)[1];
  };
  const sendNote = (note: string) => actions.change('part_note', { part: id, note });

  /** Those for the check are that only while the part waits for it: after a rejection the next check needs its own. */
  async function send(side: Side, isWaiting = !!multi && partState(part, multi) === 'wait') {
    const kind = side === 'k' ? `&ph=a${isWaiting ? '&k=1' : ''}` : `&ph=${side}`;
    await draft.save(
      async ({ [side]: photos = [] }) =>
        photos.length ? actions.addPhotos('part_upload', photos, `&part=${id}${kind}`) : {},
      [side],
    );
  }

  /** What the user decides about is to be seen: photos that still wait go out first. */
  const decideWithPhotos = (to: Decision, seen: NcrRecord, note?: string) =>
    alone(async () => {
      const sendAll = async (isWaiting?: boolean) => {
        for (const side of SIDES) await send(side, isWaiting);
      };
      const reply = await decideParts({ record: seen, actions }, ids, to, note, sendAll);
      // It was decided already.
      if (!reply) await sendAll(false);
      return reply;
    });

  return {
    draft,
    isBusy,
    alone,
    hasNote,
    /** Gives the record as the user knows it by now: with his note. */
    async saveNote(): Promise<NcrRecord> {
      const note = draft.values.note.trim();
      if (!hasNote) {
        draft.drop(['note']);
        return record;
      }
      await draft.saveOver({
        look: actions.look,
        read: formIn,
        fields: ['note'],
        send: async ({ note }) => sendNote(note.trim()),
      });
      const parts = multi?.parts.map(each => (each.id === id ? { ...each, note } : each)) ?? [];
      return { ...record, multi: multi && { ...multi, parts } };
    },
    async removeNote() {
      if (!(await confirm(wt('ncr.note_del_q'), '', wt('common.delete'), true))) return;
      await asSeen({
        shown: record,
        look: actions.look,
        read: now => ({ note: formIn(now).note }),
        wanted: { note: '' },
        send: () => sendNote(''),
      });
    },
    setStage: (stage: number, seen = record) => decideWithPhotos(stage, seen),
    review: (isOk: boolean, seen = record) =>
      draft.save(({ answer = '' }) => decideWithPhotos(isOk ? 'ok' : 'rej', seen, answer.trim()), ['answer']),
    undoReview: () => decideWithPhotos('undo', record),
    sendPhotos: (side: Side) => alone(() => send(side)),
    async removePhoto({ id: f }: NcrPartPhoto) {
      if (!(await confirm(wt('ncr.photo_rm'), '', wt('common.delete'), true))) return;
      await actions.change('part_photo_remove', { part: id, f });
    },
    /** Files it among those from before or after the repair instead. */
    refile: ({ id: f, ph }: NcrPartPhoto) =>
      actions.change('part_photo_remove', { part: id, f, ph: ph === 'b' ? 'a' : 'b' }),
  };
}
