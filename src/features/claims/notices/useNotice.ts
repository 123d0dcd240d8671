import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { useRecordForm } from '@/core/useRecordForm';
import { timeCheck } from '@/shared/forms/calendar/when';
import { mergeChosen } from '@/shared/forms/mergePhotos';
import type { ClaimsHost } from '../host';
import { useOldTexts } from '../model/OldTexts';
import { type ClaimsData, isOwnLog, type Obstruction } from '../model/records';
import { checkNoticeCosts, letterPairs, type NoticeForm, noticeBody, noticeFault, noticeForm } from './noticeForm';
import { isClient } from './rules';

export type NoticeProps = ClaimsHost & {
  /** Missing for a new one. */
  notice?: Obstruction;
};

type LetterText = ReturnType<typeof letterPairs>[number][number];

type Saved = ClaimsData & { id?: number };

/** A notice of hindrance while it is typed, and what is done with it. */
export function useNotice({ pid, data, look, send, tell, notice: opened }: NoticeProps) {
  const { question, checkOld } = useOldTexts<LetterText>();
  const post = (now: ClaimsData, typed: NoticeForm, row?: Obstruction) =>
    send<Saved>('hind_save', noticeBody(now, typed, row));
  const form = useRecordForm({
    name: `notice ${pid}`,
    host: { data, look },
    opened,
    rows: ({ hind, logs }) => (opened ? hind : hind.filter(({ id }) => isOwnLog(logs.hind[id]))),
    formOf: (row, now) => noticeForm(now, row),
    textOf: ({ description }) => description,
    check,
    create: typed => post(data, typed),
    change: (typed, row, { data: now }) => post(now, typed, row),
    // The client's answer is about what was sent to him.
    decides: ({ client_ok }, row) => client_ok !== undefined && client_ok !== (row.client_ok || ''),
    merge: { photos: mergeChosen },
    onStored: () => tell(wt('rk.saved')),
  });
  const { record: notice } = form;

  /** False: he goes on correcting what the client reads. */
  async function check(typed: NoticeForm): Promise<boolean> {
    const fault = noticeFault(typed, data, notice);
    if (fault) throw new Error(wt(...fault));
    checkNoticeCosts(typed);
    timeCheck([
      [wt('eg.f.t_from'), typed.time_from],
      [wt('eg.f.t_to'), typed.time_to],
    ]);
    const pairs = notice && isClient(data, typed.responsible) ? letterPairs(typed.doc_lang) : [];
    return checkOld(pairs, typed, noticeForm(data, notice));
  }

  /** Gives its id, with what was typed saved. */
  async function store(): Promise<number | undefined> {
    const reply = await form.store();
    return reply === undefined ? undefined : (reply?.id ?? notice?.id);
  }

  async function remove({ id }: Obstruction) {
    if (!(await confirm(wt('rk.del'), wt('eg.del_q'), wt('rk.del'), true))) return false;
    await form.remove(() => send('hind_delete', { id }));
    forgetSheets<{ notice?: Obstruction }>(`notices ${pid}`, sheet => sheet.notice?.id === id);
    tell(wt('rk.deleted'));
    return true;
  }

  return { ...form, notice, question, store, remove };
}
