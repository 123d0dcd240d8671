import { checkSeen, decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { keysOf } from '@/core/keys';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { timeCheck } from '@/shared/forms/calendar/when';
import { mergeChosen } from '@/shared/forms/mergePhotos';
import type { ClaimsHost } from '../host';
import { useOldTexts } from '../model/OldTexts';
import type { ClaimsData, Obstruction } from '../model/records';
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
  const findIn = (now: ClaimsData) => now.hind.find(({ id }) => id === opened?.id);
  const notice = opened && (findIn(data) ?? opened);
  const name = `notice ${pid} ${opened?.id ?? 'new'}`;
  const draft = useDraft<NoticeForm>(name, noticeForm(data, notice), { proposed: !notice });
  const { values, isDirty, save, saveOver } = draft;
  const { question, checkOld } = useOldTexts<LetterText>();
  const createOnce = useCreateOnce<number, Saved | undefined>(name, isDirty);

  const post = (now: ClaimsData, form: NoticeForm, record?: Obstruction) =>
    send<Saved>('hind_save', noticeBody(now, form, record));

  const create = () =>
    createOnce({
      known: data.hind.map(({ id }) => id),
      body: noticeBody(data, values),
      send: () => post(data, values),
      async find(isMine) {
        const now = await look();
        const own = now.hind.find(each => isMine(each.id, each.description));
        return own && { reply: { ...now, id: own.id }, amend: () => post(now, values, own) };
      },
    });

  const update = () =>
    saveOver({
      look,
      read(now) {
        const latest = findIn(now);
        return latest && noticeForm(now, latest);
      },
      merge: { photos: mergeChosen },
      send(form, changes, now) {
        const latest = findIn(now);
        // The client's answer is about what was sent to him.
        if ('client_ok' in changes) {
          checkSeen(noticeForm(data, notice), noticeForm(now, latest), keysOf(changes));
        }
        return post(now, form, latest);
      },
    });

  /** Gives its id, with what was typed saved. */
  async function store(): Promise<number | undefined> {
    if (notice && !isDirty) return notice.id;
    const fault = noticeFault(values, data, notice);
    if (fault) throw new Error(wt(...fault));
    checkNoticeCosts(values);
    timeCheck([
      [wt('eg.f.t_from'), values.time_from],
      [wt('eg.f.t_to'), values.time_to],
    ]);
    const pairs = notice && isClient(data, values.responsible) ? letterPairs(values.doc_lang) : [];
    if (!(await checkOld(pairs, values, noticeForm(data, notice)))) return undefined;
    const reply = await (notice ? update() : save(create));
    if (!reply) return undefined;
    tell(wt('rk.saved'));
    return reply.id ?? notice?.id;
  }

  async function remove({ id }: Obstruction) {
    if (!(await confirm(wt('rk.del'), wt('eg.del_q'), wt('rk.del'), true))) return false;
    await decide({
      shown: data,
      look,
      find: findIn,
      wanted: null,
      send: () => send('hind_delete', { id }),
    });
    draft.drop();
    tell(wt('rk.deleted'));
    return true;
  }

  return { ...draft, name, notice, question, store, remove };
}
