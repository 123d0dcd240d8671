import { useState } from 'react';
import { say } from '@/core/dialogs';
import { api, upload } from '@/core/server/client';
import { photoUrl } from '@/core/server/site';
import { useDraft } from '@/core/useDraft';
import type { PickedPhoto } from '@/ui/photos';
import { type InspCtx, inspectionPath } from '../context';
import { answered } from '../field/inspect/resultForm';
import { untilSent } from '../field/kit/untilSent';
import { type Answers, withAnswers, withPhotos } from '../model/items';
import {
  type Inspection,
  type InspectionList,
  type InspectionResultBody,
  type InspectionResultReply,
  readInspectionUpload,
} from '../records';
import { emptyForm, performedAt } from './rules';

type Reply = Partial<InspectionList> & InspectionResultReply;

/** The result of an inspection while it is being entered. Its photos are sent at once. */
export function useResultSheet(ctx: InspCtx, opened: Inspection) {
  const { list, isMine, closeSheet } = ctx;
  const { id } = opened;
  const [inspection, setInspection] = useState(opened);
  /** Several run at once when a photo is taken while another is on its way. */
  const [uploads, setUploads] = useState(0);
  const { values: form, edit, save, leave } = useDraft(`inspection result ${id}`, emptyForm(list, opened));
  const { checklist } = inspection;

  async function addPhotos(photos: PickedPhoto[], item?: number) {
    const path = inspectionPath(ctx, 'upload', `&id=${id}${item === undefined ? '' : `&item=${item}`}`);
    setUploads(n => n + 1);
    try {
      const reply = await untilSent(() => upload(path, photos).then(readInspectionUpload));
      if (!reply) return;
      setInspection(now => withPhotos(now, reply, item));
      if (reply.warning) say(reply.warning);
    } finally {
      setUploads(n => n - 1);
    }
  }

  return {
    form,
    edit,
    items: withAnswers(checklist, form.answers),
    answer: (changes: Answers) => edit(answered(form, checklist, changes)),
    photos: inspection.photos,
    photoUri: (token: string) => photoUrl(inspectionPath(ctx, 'photo', `&id=${id}&f=${encodeURIComponent(token)}`)),
    addPhotos,
    isUploading: uploads > 0,
    /** Stores the result and closes the sheet. */
    async send(result: Omit<InspectionResultBody, 'id' | 'note' | 'performed_at' | 'mine'>) {
      const { note, when } = form;
      const body = { id, ...result, note, performed_at: performedAt(when, list.today), mine: isMine };
      const reply = await save(() => api<Reply>(inspectionPath(ctx, 'result'), body));
      if (!reply) return;
      ctx.merge(reply);
      closeSheet();
      return reply;
    },
    close: () =>
      leave(() => {
        closeSheet();
        if (inspection !== opened) ctx.reload();
      }),
  };
}
