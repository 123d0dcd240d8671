import { confirm, say } from '@/core/dialogs';
import { n0 } from '@/core/figures';
import { messageOf } from '@/core/messageOf';
import { offline, QUEUED_MSG, write } from '@/core/offline/queue';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import type { ProgressSaveReply } from './records';
import { type PieceProgressItem, readWorkUnit, type WorkUnitDetail } from './workRecords';

// Pieces are saved in two halves: first the part's own value, which is their mean, then theirs. While the second is missing,
// all of them seem to stand at the mean. So it stays due until it went through.

type Items = readonly PieceProgressItem[];

/** By project: what was begun and may be half done, also by an earlier run of the app. */
const begun = ownWork<Items>([], 'pieces');

/** Saves under way: what they have begun is theirs to finish. */
let saving = 0;

const pathOf = (pid: number) => `/api/work.php?a=units_save&pid=${pid}`;

const without = (items: Items, others: Items) =>
  items.filter(item => !others.some(({ key, step }) => key === item.key && step === item.step));

/**
 * Saves the pieces of a part. `saveMean` sends the part's own values and names the steps that were taken: only their pieces
 * follow. The second reply is null when there were none, or while they are still due, which the user is told.
 */
export async function savePieces<Reply extends { taken: readonly string[] }>(
  pid: number,
  label: string,
  items: Items,
  saveMean: () => Promise<Reply>,
): Promise<[Reply, ProgressSaveReply | null]> {
  const own = begun(pid);
  own.write([...without(own.read(), items), ...items]);
  saving++;
  try {
    const reply = await saveMean();
    const taken = items.filter(({ step }) => reply.taken.includes(step));
    own.write(without(own.read(), without(items, taken)));
    return [reply, taken.length ? await sendOrAsk(pid, label, taken) : null];
  } finally {
    saving--;
  }
}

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

/** Everything about a part, with its pieces as they were meant: what was left half done is finished first. */
export async function loadWorkUnit(pid: number, key: string): Promise<WorkUnitDetail> {
  // Asked first: by the time of the answer they may be through.
  const waiting = waitingFor(pid, key);
  const unit = readWorkUnit(await api(`/api/work.php?a=unit&pid=${pid}&key=${encodeURIComponent(key)}`));
  const half = saving ? [] : halfDone(pid, key, unit);
  if (half.length) {
    const isDue = await send(pid, unit.no, half).then(() => false, mayBeDone);
    if (!isDue) return loadWorkUnit(pid, key);
  }
  return [...waiting, ...half].reduce(withPieces, unit);
}

const waitingFor = (pid: number, key: string) =>
  offline
    .read()
    .pending.flatMap(({ ops }) => ops.filter(({ path }) => path === pathOf(pid)))
    .flatMap(({ body }) => body?.items as PieceProgressItem[])
    .filter(item => item.key === key);

/** Of what was begun for a part, all whose mean has arrived. The others never did, or somebody has changed it since. */
function halfDone(pid: number, key: string, { areas }: WorkUnitDetail): Items {
  const own = begun(pid);
  const mine = own.read().filter(item => item.key === key);
  const steps = Object.values(areas).flat();
  const half = mine.filter(({ step, group_pct }) =>
    steps.some(({ key, pct }) => key === step && Math.abs(n0(pct) - group_pct) < 0.005),
  );
  if (half.length < mine.length) own.write(without(own.read(), without(mine, half)));
  return half;
}

/** The part after its pieces have got these values in a step. */
export const withPieces = (
  unit: WorkUnitDetail,
  { step, pcts }: Pick<PieceProgressItem, 'step' | 'pcts'>,
): WorkUnitDetail => ({
  ...unit,
  areas: Object.fromEntries(
    Object.entries(unit.areas).map(([area, steps]) => [
      area,
      steps.map(each => (each.key === step ? { ...each, units: pcts ?? [] } : each)),
    ]),
  ),
});
