import { useState } from 'react';
import { today } from '@/core/dates';
import { confirm, say } from '@/core/dialogs';
import { leave } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { failureOf } from '@/core/server/failure';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { dotted, t } from '@/core/texts';
import { refusalNotes } from '@/steel/progress';
import { firstNames } from '../../names';
import type { StepSave } from '../../units/changes';
import { notStored, type Sent, sendSaves } from '../../units/sendSaves';
import type { BoardActions } from '../host';
import type { AwBoard, AwNcr } from '../records';
import { type AwPieceAt, awRejected, awStepPlan, awTogether } from '../rulesSteps';

/** A press with all that it changes. */
type Press = { saves: readonly StepSave[]; pieces: readonly AwPieceAt[]; date: string };

/**
 * The press that nobody has answered, by project. Some of it may be stored: it goes out again as it is, for a new one
 * would count the same pieces twice.
 */
const unanswered = ownWork<(Press & { error: string }) | null>(
  null,
  'press',
  // On its way when the app ended, it may not have arrived.
  press => press && { ...press, error: press.error || t('Tekrar dene') },
  (press, pid) => (press?.error ? { n: press.pieces.length, href: `/aw_form.php?pid=${pid}` } : null),
);

export type Passing = { pid: number; board: AwBoard; ncrs?: readonly AwNcr[]; onSaved: BoardActions['onSaved'] };

/** Saves a step of some pieces, one press at a time. */
export function usePassing({ pid, board, ncrs = [], onSaved }: Passing) {
  const store = unanswered(pid);
  const last = useLive(store);
  const failed = last?.error ? last : null;
  const [isSaving, setSaving] = useState(false);

  async function send(press: Press, onTaken?: () => void, isAgain = false) {
    setSaving(true);
    store.write({ error: '', ...press });
    try {
      const sent = await sendSaves({ pid, area: 'shop', date: press.date }, press.saves, isAgain);
      store.write(null);
      onTaken?.();
      const shown = onSaved(tell(press, sent), sent.rows);
      // With the parts at hand they show at once, whatever is loaded besides.
      if (!sent.rows) await shown;
    } catch (error) {
      if (failureOf(error).kind === 'reject') forget();
      else {
        store.write({ ...press, error: messageOf(error) });
        onTaken?.();
      }
      throw error;
    } finally {
      setSaving(false);
    }
  }

  function forget() {
    store.write(null);
    onSaved('', null);
  }

  return {
    failed,
    isSaving,
    /** Sets the step to 100 or 0. Once `onTaken` is called, the user needn't choose these pieces again. */
    async save(pieces: readonly AwPieceAt[], step: string, target: number, onTaken: () => void) {
      const date = today();
      const saves = awStepPlan(board, pieces, step, target, date);
      if (!saves.length) {
        onTaken();
        return onSaved('', null);
      }
      const all = awTogether(board, pieces);
      if (target && !(await mayPass(awRejected(board, all, ncrs)))) return;
      return send({ saves, pieces: all, date }, onTaken);
    },
    retry: () => failed && send(failed, undefined, true),
    /** Gives the unanswered press up, after a question. */
    discard: () => leave([{ forget }], () => {}),
  };
}

async function mayPass(rejected: readonly string[]) {
  if (!rejected.length) return true;
  const title = t('Açık NCR’si olan adet: {n}', { n: rejected.length });
  const question = t('{l}. Yine de bitti olarak kaydedilsin mi?', { l: firstNames(rejected) });
  return confirm(title, question, wt('hg.aws_set'));
}

/** Says at once what was refused, and gives the rest to tell. */
function tell({ pieces }: Press, { refused, pending, rows, saves }: Sent): string {
  if (refused.n) say(wt('hg.skip_t', { n: refused.n }), refusalNotes(refused).join('\n\n'));
  const stored = new Set(saves.map(({ undo }) => undo.key));
  for (const { undo } of rows ? notStored(rows, saves) : []) stored.delete(undo.key);
  const n = pieces.filter(({ key }) => stored.has(key)).length;
  return dotted(n && wt('hg.aws_saved', { n }), pending && wt('hg.pending_sent', { n: pending }));
}
