import { confirm, say } from '@/core/dialogs';
import { isSet } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { figure } from '../model/names';
import { hasCtl, hasStart, lastStage, partState } from '../model/parts';
import type { NcrMulti } from '../records';
import { PartView } from './PartView';
import { nextText, rightsOn } from './rules';
import { type PartProps, usePart } from './usePart';

type Props = PartProps & { multi: NcrMulti; onClose: () => void };

/** One part: its photos, its note, and the way to the next stage or through the check. */
export function PartSheet({ record, multi, part, actions, onClose }: Props) {
  const work = usePart({ record, part, actions });
  const { draft, hasNote, isBusy, alone, saveNote, setStage, review, undoReview } = work;
  const may = rightsOn(record);
  const { label, profile, kg, stage } = part;
  const c = record.code;
  // Those that still wait are sent with the decision.
  const hasPhoto = { b: hasStart(part) || draft.values.b.length, k: hasCtl(part) || draft.values.k.length };

  const saveNoteFirst = async () => (may.note ? saveNote() : record);

  async function save() {
    await saveNote();
    await say(wt('ncr.saved', { c }));
  }

  async function goOn() {
    const seen = await saveNoteFirst();
    if (stage <= 0 && !hasPhoto.b && !(await confirm(wt('ncr.ph_q0')))) return;
    const next = Math.min(stage + 1, lastStage(multi));
    await setStage(next, seen);
    const isSent = next === lastStage(multi);
    if (isSent) onClose();
    await say(wt(isSent ? 'ncr.ck_sent' : 'ncr.saved', { c }));
  }

  /** A photo says what is wrong as well as a note does. */
  async function reject() {
    if (!draft.values.answer.trim() && !hasPhoto.k) throw new Error(wt('ncr.ck_need_note2'));
    const seen = await saveNoteFirst();
    await review(false, seen);
    onClose();
    await say(wt('ncr.ck_no_t'));
  }

  async function accept() {
    if (!hasPhoto.k && !(await confirm(wt('ncr.ph_qk')))) return;
    const seen = await saveNoteFirst();
    await review(true, seen);
    onClose();
    await say(wt('ncr.ck_ok_t'));
  }

  async function undo() {
    await undoReview();
    await say(wt('ncr.ck_undone'));
  }

  const button = (title: string, deed: () => Promise<unknown>, primary = false): SheetAction => ({
    label: title,
    primary,
    disabled: isBusy,
    onPress: () => alone(deed),
  });

  const saving = may.note && button(wt('common.save'), save);
  // A note may have been begun before a colleague has sent the part on.
  const begun = hasNote && saving;
  const buttonsOf: Record<string, (SheetAction | false)[]> = {
    repair: [saving, may.work && button(nextText(stage, multi), goOn, true)],
    wait: [begun, may.check && button(wt('ncr.ck_no'), reject), may.check && button(wt('ncr.ck_ok'), accept, true)],
    ok: [begun, may.check && button(wt('ncr.ck_undo2'), undo)],
  };
  const close = () => draft.leave(onClose);
  return (
    <Sheet
      visible
      title={label}
      sub={dotted(c, profile, isSet(kg) && `${figure(kg)} kg`)}
      onClose={close}
      actions={[
        { label: wt('ncr.ck_close'), kind: 'ghost', onPress: close },
        ...(buttonsOf[partState(part, multi)] ?? buttonsOf.repair ?? []).filter(each => !!each),
      ]}
    >
      <PartView {...{ record, multi, part, work }} />
    </Sheet>
  );
}
