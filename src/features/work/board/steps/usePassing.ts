import { useMemo } from 'react';
import { today } from '@/core/dates';
import { confirm, say } from '@/core/dialogs';
import { sum } from '@/core/figures';
import { leave } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { ownWork } from '@/core/session/ownWork';
import { dotted, t } from '@/core/texts';
import { refusalNotes } from '@/steel/progress';
import { firstNames } from '../../names';
import type { StepSave } from '../../units/changes';
import { isForbidden, notStored, type Sent, sendSaves, waitsOn } from '../../units/sendSaves';
import type { BoardActions } from '../host';
import type { AwBoard, AwNcr } from '../records';
import { type AwPieceAt, awRejected, awStepPlan, awTogether, withSaves } from '../rulesSteps';

/** A press with all that it changes. Once it has gone out in vain, some of it may be stored. */
type Press = { saves: readonly StepSave[]; pieces: readonly AwPieceAt[]; date: string; isAgain?: boolean };

/** Presses that the server hasn't answered, in their order. Without an error they are on their way. */
type Unsent = { presses: readonly Press[]; error: string };

const NONE: Unsent = { presses: [], error: '' };

const again = (presses: readonly Press[], error: string): Unsent => ({
  presses: presses.map(press => ({ ...press, isAgain: true })),
  error,
});

/** What the server may have stumbled over holds up no other parts. Presses of the same parts keep their order. */
function othersFirst(failed: Press, rest: readonly Press[]): Press[] {
  const held = [failed];
  const parts = new Set(partsOf(failed));
  for (const press of rest) {
    if (!partsOf(press).some(key => parts.has(key))) continue;
    held.push(press);
    for (const key of partsOf(press)) parts.add(key);
  }
  return [...rest.filter(press => !held.includes(press)), ...held];
}

const partsOf = ({ saves }: Press) => saves.map(({ undo }) => undo.key);

const countOf = (presses: readonly Press[]) => sum(presses, ({ pieces }) => pieces.length);

/** By project. They go out again as they are, for new ones would count the same pieces twice. */
const unsentOf = ownWork(
  NONE,
  'passed',
  // On its way when the app ended, it may not have arrived.
  ({ presses, error }) => (presses.length ? again(presses, error || t('Tekrar dene')) : NONE),
  ({ presses, error }, pid) => (error ? { n: countOf(presses), href: `/aw_form.php?pid=${pid}` } : null),
);

export type Passing = { pid: number; board: AwBoard; ncrs?: readonly AwNcr[]; onSaved: BoardActions['onSaved'] };

/** Saves a step of some pieces. On a dead line the user goes on, and each press sends those before it first. */
export function usePassing({ pid, board: loaded, ncrs = [], onSaved }: Passing) {
  const store = unsentOf(pid);
  const { presses, error } = useLive(store);
  const waiting = useMemo(() => presses.filter(({ isAgain }) => isAgain), [presses]);
  // What waits shows as done: a piece can go on to its next step.
  const board = useMemo(() => {
    const saves = waiting.flatMap(press => press.saves);
    return saves.length ? withSaves(loaded, saves) : loaded;
  }, [loaded, waiting]);

  async function send(press?: Press, onTaken?: () => void) {
    const { presses: before, error: known } = store.read();
    const all = press ? [...before, press] : before;
    const stored = { n: 0, pending: 0 };
    let refusal: unknown;
    for (const [i, each] of all.entries()) {
      store.write({ presses: all.slice(i), error: '' });
      try {
        const sent = await sendSaves({ pid, area: 'shop', date: each.date }, each.saves, each.isAgain);
        if (each === press) onTaken?.();
        stored.n += storedOf(each, sent);
        stored.pending += sent.pending;
        const shown = onSaved(textOf(stored), sent.rows);
        // With the parts at hand they show at once, whatever is loaded besides. What has waited stays until then.
        if (each.isAgain || !sent.rows) await shown;
      } catch (failure) {
        if (!waitsOn(failure, !!each.isAgain)) {
          refusal = failure;
          continue;
        }
        store.write(again(othersFirst(each, all.slice(i + 1)), messageOf(failure)));
        onTaken?.();
        if (isForbidden(failure)) onSaved('', null);
        // That the line is dead he has read, and the page goes on saying so, but not of what was refused.
        if (press && known && !refusal) return;
        throw refusal ?? failure;
      }
    }
    store.write(NONE);
    if (!refusal) return;
    onSaved('', null);
    throw refusal;
  }

  function forget() {
    store.write(NONE);
    onSaved('', null);
  }

  return {
    board,
    /** What has gone out in vain, also while it is sent again. */
    failed: waiting.length ? { n: countOf(waiting), error } : null,
    isSaving: presses.length > 0 && !error,
    /** Sets the step to 100 or 0. Once `onTaken` is called, the user needn't choose these pieces again. */
    async save(pieces: readonly AwPieceAt[], step: string, target: number, onTaken: () => void) {
      const date = today();
      const saves = awStepPlan(board, pieces, step, target, date);
      if (!saves.length) {
        onTaken();
        return onSaved('', null);
      }
      const together = awTogether(board, pieces);
      if (target && !(await mayPass(awRejected(board, together, ncrs)))) return;
      return send({ saves, pieces: together, date }, onTaken);
    },
    retry: () => send(),
    /** Gives up what waits, after a question. */
    discard: () => leave([{ forget }], () => {}),
  };
}

async function mayPass(rejected: readonly string[]) {
  if (!rejected.length) return true;
  const title = t('Açık NCR’si olan adet: {n}', { n: rejected.length });
  const question = t('{l}. Yine de bitti olarak kaydedilsin mi?', { l: firstNames(rejected) });
  return confirm(title, question, wt('hg.aws_set'));
}

/** How many pieces of a press were stored. What was refused is said at once. */
function storedOf({ pieces }: Press, { refused, rows, saves }: Sent): number {
  if (refused.n) say(wt('hg.skip_t', { n: refused.n }), refusalNotes(refused).join('\n\n'));
  const stored = new Set(saves.map(({ undo }) => undo.key));
  for (const { undo } of rows ? notStored(rows, saves) : []) stored.delete(undo.key);
  return pieces.filter(({ key }) => stored.has(key)).length;
}

const textOf = ({ n, pending }: { n: number; pending: number }) =>
  dotted(n && wt('hg.aws_saved', { n }), pending && wt('hg.pending_sent', { n: pending }));
