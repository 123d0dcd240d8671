import type { Figure } from '@/core/data/reader';
import { confirm, say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { messageOf } from '@/core/messageOf';
import { flush, offline, QUEUED_MSG, write } from '@/core/offline/queue';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import type { ProgressSaveReply } from './records';
import { type PieceProgressItem, readWorkUnit, type WorkUnitDetail } from './workRecords';
import { toldPieces } from './workSteps';

// Pieces are saved in two halves: first the part's own value, which is their mean, then theirs. While the second is missing,
// all of them seem to stand at the mean. So it stays due until it went through.

/** So long a load waits for the pieces that go out before it. */
const PATIENCE_MS = 3000;

type Items = readonly PieceProgressItem[];

/** By project: what was begun and may be half done, also by an earlier run of the app. */
const begun = ownWork<Items>([], 'pieces');

/** Saves under way: what they have begun is theirs to finish. */
let saving = 0;

const pathOf = (pid: number) => `/api/work.php?a=units_save&pid=${pid}`;

const without = (items: Items, others: Items) =>
  items.filter(item => !others.some(({ key, step }) => key === item.key && step === item.step));

/**
 * Runs `save`, which sends the means and then these pieces. They stay due until it calls `settle`, also when the app ends
 * before, or the server refuses them.
 */
export async function whileDue<T>(pid: number, items: Items, save: (settle: (items: Items) => void) => Promise<T>) {
  const own = begun(pid);
  const settle = (settled: Items) => own.write(without(own.read(), settled));
  own.write([...without(own.read(), items), ...items]);
  saving++;
  try {
    return await save(settle);
  } catch (error) {
    if (!mayBeDone(error)) settle(items);
    throw error;
  } finally {
    saving--;
  }
}

/**
 * Saves the pieces of a part. `saveMean` sends the part's own values and names the steps that were taken: only their pieces
 * follow. The second reply is null when there were none, or while they are still due, which the user is told.
 */
export const savePieces = <Reply extends { taken: readonly string[] }>(
  pid: number,
  label: string,
  items: Items,
  saveMean: () => Promise<Reply>,
) =>
  whileDue(pid, items, async (settle): Promise<[Reply, ProgressSaveReply | null]> => {
    const reply = await saveMean();
    const taken = items.filter(({ step }) => reply.taken.includes(step));
    settle(without(items, taken));
    return [reply, taken.length ? await sendOrAsk(pid, label, taken) : null];
  });

/** Without a connection they wait for it. Where the server fails, the user says when to try again. */
async function sendOrAsk(pid: number, label: string, items: Items): Promise<ProgressSaveReply | null> {
  try {
    return await send(pid, label, items);
  } catch (error) {
    if (!mayBeDone(error)) throw error;
    const isAgain = await confirm(t('Adetler kaydedilemedi'), messageOf(error), t('Tekrar dene'));
    return isAgain ? sendOrAsk(pid, label, items) : null;
  }
}

async function send(pid: number, label: string, items: Items) {
  const own = begun(pid);
  const forget = () => own.write(without(own.read(), items));
  try {
    const ops = [{ path: pathOf(pid), body: { items } }];
    const written = await write<ProgressSaveReply>({ ops, label, pid });
    forget();
    if (!written.queued) return written.data;
    say(String(QUEUED_MSG));
    return null;
  } catch (error) {
    if (!mayBeDone(error)) forget();
    throw error;
  }
}

/** A step as it was loaded. */
type Step = { pct: Figure; units: readonly Figure[] };

/**
 * Loads parts, but finishes first what was left half done with their pieces. `find` looks a step up in what was loaded; for
 * those that aren't there it gives nothing.
 */
export async function loadPieces<Data>(
  pid: number,
  load: () => Promise<Data>,
  find: (data: Data, item: PieceProgressItem) => Step | undefined,
): Promise<Data> {
  if (waitingIn(pid).length) await Promise.race([flush(), new Promise(resolve => setTimeout(resolve, PATIENCE_MS))]);
  const data = await load();
  if (saving) return data;
  const own = begun(pid);
  const half = own.read().filter(item => isHalfDone(item, find(data, item)));
  const over = own.read().filter(item => !half.includes(item) && find(data, item));
  if (over.length) own.write(without(own.read(), over));
  if (!half.length) return data;
  const isAnswered = await send(pid, t('Adetler'), half).then(Boolean, error => !mayBeDone(error));
  return isAnswered ? loadPieces(pid, load, find) : data;
}

/** Whether only its mean has arrived. Else nothing has, or all, or somebody has changed the step since. */
function isHalfDone({ group_pct, prev }: PieceProgressItem, step?: Step) {
  if (!step || !isSame(step.pct, group_pct)) return false;
  const told = toldPieces(step.pct, step.units) ?? [];
  return told.every((each, i) => isSame(each, step.pct) || isSame(each, prev[i]));
}

const isSame = (a: Figure, b?: Figure) => Math.abs(toNumber(a) - toNumber(b)) < 0.005;

/** Everything about a part, with its pieces as they were meant. */
export async function loadWorkUnit(pid: number, key: string): Promise<WorkUnitDetail> {
  const stepOf = ({ areas }: WorkUnitDetail, item: PieceProgressItem) => {
    const steps = item.key === key ? Object.values(areas).flat() : [];
    return steps.find(step => step.key === item.step);
  };
  // Asked first: by the time of the answer they may be through.
  const waiting = waitingIn(pid);
  const unit = await loadPieces(
    pid,
    async () => readWorkUnit(await api(`/api/work.php?a=unit&pid=${pid}&key=${encodeURIComponent(key)}`)),
    stepOf,
  );
  const due = [...waiting, ...waitingIn(pid), ...(saving ? [] : begun(pid).read())];
  return due.filter(item => isHalfDone(item, stepOf(unit, item))).reduce(withPieces, unit);
}

const waitingIn = (pid: number) =>
  offline
    .read()
    .pending.flatMap(({ ops }) => ops.filter(({ path }) => path === pathOf(pid)))
    .flatMap(({ body }) => body?.items as PieceProgressItem[]);

/** The part after its pieces have got these values in a step, and it their mean. */
export const withPieces = (
  unit: WorkUnitDetail,
  { step, pcts, group_pct: pct }: Pick<PieceProgressItem, 'step' | 'pcts' | 'group_pct'>,
): WorkUnitDetail => ({
  ...unit,
  areas: Object.fromEntries(
    Object.entries(unit.areas).map(([area, steps]) => [
      area,
      steps.map(each => (each.key === step ? { ...each, pct, units: pcts ?? [] } : each)),
    ]),
  ),
});
