import { useState } from 'react';
import { asSeen } from '@/core/asSeen';
import { confirm, say } from '@/core/dialogs';
import { removeItem, write } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useLatest } from '@/shared/forms/useLatest';
import { dropBase } from '@/steel/base';
import { bookedIn, type DayForm, fromDay, partKey } from './dayForm';
import {
  belowOf,
  bodyIn,
  type DayBase,
  extraHours,
  merge,
  type OwnDay,
  shownDay,
  stampOf,
  withoutArrived,
} from './ownDay';
import { type ApproveBody, readSaved } from './records';
import { progressItems, questions, savedText, tellRefused, writeOf } from './saving';
import { type OpenDay, unsent } from './useDay';

export type DaySaving = ReturnType<typeof useDaySave>;

/** What the screen says of a record, until it shows another one. */
const NOTHING = {
  of: '',
  status: '',
  /** The note of an entry that was given up for someone else's. */
  droppedNote: '',
};

/** A write that failed, and how many of its requests had gone through. */
type Refusal = Error & { done?: number };

/** What can be done with an open day as a whole, and what has become of it. */
export function useDaySave({ pid, asked, day, base, shown, store, key, reload, reloadSaved }: OpenDay) {
  const [said, setSaid] = useState(NOTHING);
  const { status, droppedNote } = said.of === key ? said : NOTHING;
  const shownKey = useLatest(key);
  function tell(news: Partial<typeof NOTHING>) {
    // The answer to a day that was left says nothing of the one on screen.
    if (shownKey.current === key) setSaid(last => ({ ...(last.of === key ? last : NOTHING), ...news, of: key }));
  }
  const setStatus = (next: string) => tell({ status: next });

  async function save(isOverwrite = false) {
    if (!base || !shown) return;
    const { isSure, clear } = await questions(base, shown, isOverwrite);
    if (isSure) await send(base, clear);
  }

  async function send(to: DayBase, clear?: boolean): Promise<void> {
    const { isNews: _, ...shownNow } = shownDay(to, store.read());
    const now = { ...shownNow, at: Date.now() };
    const request = writeOf(pid, asked.sub, to, now, clear);
    const body = bodyIn(request);
    const sent = body ? [...now.sent, body] : now.sent;
    // Unsaved until the answer, whatever it was before. The app may end before it comes.
    store.write({ ...now, sent, isDirty: true, isSending: true });
    const replaced = (await unsent(key)).map(({ id }) => id);

    const written = await day
      .change(
        () => write(request),
        data => data,
      )
      .catch((error: Refusal) => refused(error, to, { ...now, sent }, !body, clear));
    if (!written) return;

    const typed = store.read();
    const isTyped = typed?.isDirty === true && typed.form !== now.form;
    // Without a crew only the percentages were sent.
    const isLeft = isTyped || (!body && needsCrew(now.form));
    const below = { ...belowOf(to), sentOps: request.ops };
    store.write({ ...(isTyped ? typed : now), ...below, sent, isDirty: isLeft, isSending: false });
    tell(NOTHING);
    // What was refused before, or by now, is in this save.
    for (const { id } of await unsent(key)) if (replaced.includes(id)) await removeItem(id);
    if (written.queued) return;

    const progress = body ? written.results.slice(1) : written.results;
    const left = tellRefused(request.ops, written.results);
    if (progress.length) {
      dropBase(pid);
      await reloadSaved();
    } else await day.reload();
    const hasConflicts = left.conflicts.length > 0;
    if (isTyped) return;
    if (body) setStatus(savedText(readSaved(written.results[0]), hasConflicts));
    else if (!left.n || left.n < progressItems(to, now.form).length) setStatus(progressText(hasConflicts));
  }

  /** Someone else may have saved, or the user himself, with an answer that got lost: then it can be sent again. */
  async function refused(error: Refusal, to: DayBase, sent: OwnDay, isProgressOnly: boolean, clear?: boolean) {
    const own = store.read();
    if (own) store.write({ ...own, sent: sent.sent, isSending: false });
    if (error.done) dropBase(pid);
    const now = await reload();
    const isTyped = store.read()?.form !== sent.form;
    if (now && (isProgressOnly || error.done) && !isTyped && !progressItems(now, sent.form).length) {
      // Only the answer was lost.
      store.write(isProgressOnly && needsCrew(sent.form) ? { ...withoutArrived(sent, now), isDirty: true } : null);
      return setStatus(wt('common.saved'));
    }
    // With the day itself stored, only percentages are left. They stay in the form.
    if (error.done || !now || stampOf(now.record) === stampOf(to.record)) throw error;
    // He hasn't seen what became of the parts meanwhile.
    if (!shownDay(now, store.read()).isNews) return send({ ...now, list: to.list, parts: to.parts }, clear);
    // He can't see the choice.
    if (shownKey.current === null) throw error;
  }

  /** Puts the user's entry into the newer one, to be looked at and saved. */
  function mergeNewer() {
    if (!base || !shown) return;
    const { record, parts } = base;
    const form = merge(fromDay(record, parts), shown.form);
    store.write({ form, ...belowOf(base), at: Date.now(), sent: [], sentOps: [], isDirty: true });
    setStatus(t('Birleştirildi — kontrol edin, sonra Kaydet'));
  }

  async function dropOwn() {
    const by = base?.record.day?.saved_by || '?';
    const loss = t('{by} kaydı yüklenir; sizin girdiğiniz kişi, saat ve yüzdeler gider.', { by });
    if (!(await confirm(t('Sizin girdikleriniz atılsın mı?'), loss, t('Benimkini at'), true))) return;
    for (const { id } of await unsent(key)) await removeItem(id);
    await reload();
    store.write(null);
    tell({ status: '', droppedNote: shown?.form.note.trim() });
  }

  async function approve(undo: boolean) {
    if (!base || !shown) return;
    if (!undo && (shown.isDirty || (await unsent(key)).length)) {
      await say(wt('day.approve_d'), wt('day.save_first'));
      return;
    }
    const { date, area, site } = base.record;
    const body: ApproveBody = { dates: [date], area, site: site ?? '', undo };
    await asSeen({
      shown: base.record,
      look: async () => (await day.look()).record,
      read: record => ({
        isApproved: record.day?.status === 'approved',
        booked: bookedIn(record),
        // It is approved, too.
        extra: extraHours(record, pid),
      }),
      wanted: { isApproved: !undo },
      send: () => day.change(() => api(`/api/daily.php?a=approve&pid=${pid}`, body)),
    });
    setStatus(wt('common.saved'));
  }

  return { status, setStatus, droppedNote, save, mergeNewer, dropOwn, approve };
}

/** Something that only a day with a crew can hold. */
const needsCrew = ({ note, items, progress }: DayForm) =>
  note.trim() !== '' || items.some(item => !item.auto && !progress[partKey(item)]);

const progressText = (hasConflicts: boolean) => dotted(wt('day.p_saved'), hasConflicts && wt('day.p_conflict'));
