import { useState } from 'react';
import { stamp } from '@/core/dates';
import { messageOf } from '@/core/messageOf';
import { failureOf } from '@/core/server/failure';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { type Answers, counts, type WorkItem, withAnswers } from '../../model/items';
import type { Inspection, InspectionResultReply } from '../../records';
import { auditText, useFinish } from '../useFinish';
import { writeResult } from '../useUnsent';
import { answered, closedBy, formOf, NO_RESULT, unstored, writeOf } from './resultForm';
import type { InspectionQuery } from './useInspection';

/** The result of an inspection while it is being entered, on top of one that still waits to be sent. */
export function useResult(inspection: Inspection, { waiting, waitingPhotos, change, reload }: InspectionQuery) {
  const { id, is_area, checklist, status } = inspection;
  const isOpen = status === 'open';
  const stored = waiting ? formOf(waiting) : NO_RESULT;
  const {
    values: form,
    edit,
    save,
  } = useDraft(
    `inspect ${id}`,
    { ...stored, begun: stamp('') },
    { proposed: ['begun'], question: isOpen ? undefined : null },
  );
  const [error, setError] = useState('');
  const finish = useFinish('/inspections');

  const asked = checklist.map((item, i): WorkItem => ({ ...item, local: waitingPhotos(i) }));
  const items = isOpen ? withAnswers(asked, form.answers) : asked;

  function savedText(reply: InspectionResultReply): string {
    if (is_area) return auditText(reply, counts(items).nok);
    const text = form.result === 'failed' ? t('Eksik kaydı açıldı, sorumluya düştü.') : t('Denetim geçti.');
    return reply.hse_incident_id ? `${text} ${t('İSG kaydı açıldı.')}` : text;
  }

  async function send() {
    setError('');
    try {
      const request = writeOf(inspection, items, form);
      const written = await save(() =>
        change(
          () => writeResult<InspectionResultReply>(request),
          (opened, sent) =>
            sent.queued ? opened : { ...opened, inspection: closedBy(request, sent.data, opened.inspection) },
        ),
      );
      if (written) await finish(written, t('Sonuç sıraya alındı'), savedText);
    } catch (failure) {
      setError(messageOf(failure));
      // Perhaps it is stored, and only the answer got lost.
      if (failureOf(failure).status) reload();
    }
  }

  return {
    isOpen,
    form,
    edit,
    items,
    answer: (changes: Answers, isRest?: boolean) => edit(answered(form, asked, changes, isRest)),
    error,
    unstored: isOpen ? [] : unstored(inspection, form),
    send,
  };
}
