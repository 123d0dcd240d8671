import { useState } from 'react';
import { nowHM, stamp } from '@/core/dates';
import { say } from '@/core/dialogs';
import { QUEUED_MSG } from '@/core/offline/queue';
import { photoUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { answered, requestOf } from '../field/inspect/resultForm';
import { useUnsent, writeResult } from '../field/useUnsent';
import { type InspectionsHost, inspectionPath } from '../host';
import { type Answers, type WorkItem, withAnswers, withPhotos } from '../model/items';
import { latestDay } from '../model/when';
import type { Inspection, InspectionList, InspectionResultBody, InspectionResultReply } from '../records';
import { firstForm, performedAt } from './rules';

type Reply = Partial<InspectionList> & InspectionResultReply;

/** The result of an inspection while it is being entered, on top of one that still waits to be sent. */
export function useResultSheet(host: InspectionsHost, opened: Inspection) {
  const { data: list, isMine, closeSheet } = host;
  const { id } = opened;
  const [inspection, setInspection] = useState(opened);
  const unsent = useUnsent(opened, host, (reply, item) => setInspection(now => withPhotos(now, reply, item)));
  const { waiting, waitingPhotos } = unsent;
  // A waiting result may go out meanwhile: what it said stays in view.
  const [first] = useState(() => firstForm(list, opened, waiting));
  const day = latestDay(list.today);
  const record = { ...first, begun: `${day} ${nowHM()}` };
  const { values: form, edit, save, leave } = useDraft(`inspection result ${id}`, record, { proposed: ['begun'] });
  const asked = inspection.checklist.map((item, i): WorkItem => ({ ...item, local: waitingPhotos(i) }));

  return {
    ...unsent,
    today: day,
    form,
    edit,
    items: withAnswers(asked, form.answers),
    /** `isAll`: by the button that finds everything in order. */
    answer: (changes: Answers, isAll?: boolean) => edit(answered(form, asked, changes, isAll)),
    photos: inspection.photos,
    photoUri: (token: string) => photoUrl(inspectionPath(host, 'photo', `&id=${id}&f=${encodeURIComponent(token)}`)),
    /** Stores the result, now or when there is a connection, and closes the sheet. Answers once the server has. */
    async send(result: Omit<InspectionResultBody, 'id' | 'note' | 'performed_at' | 'mine'>) {
      const { note, when, begun } = form;
      const body = { id, ...result, note, performed_at: stamp(performedAt(when, day, begun)), mine: isMine };
      try {
        const written = await save(() => writeResult<Reply>(requestOf(opened, inspectionPath(host, 'result'), body)));
        if (!written) return;
        closeSheet();
        if (written.queued) return void say(t('Sonuç sıraya alındı'), QUEUED_MSG);
        host.merge(written.data);
        return written.data;
      } catch (error) {
        // Perhaps it is stored, by him or by somebody else.
        host.reload();
        throw error;
      }
    },
    close: () =>
      leave(() => {
        closeSheet();
        if (inspection !== opened) host.reload();
      }),
  };
}
