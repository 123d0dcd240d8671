import { today } from '@/core/dates';
import { t } from '@/core/texts';
import { refusalNotes, refusedBy } from '@/steel/progress';
import type { ProgressBody, ProgressItem, ProgressSaveReply } from '@/steel/records';
import { writeSteel } from '@/steel/save';
import { FINISHED_PCT } from '@/steel/workSteps';
import type { ImportChange, TrackingImport } from './importForm';

const ACTIONS = [
  ['pos', 'steel_save_progress'],
  ['group', 'steel_save_group_progress'],
] as const;

/** How far an import got. `rest` is what the server hasn't heard of, because of `error`. */
export type Applied = { replies: ProgressSaveReply[]; sent: number; rest: ImportChange[]; error?: unknown };

/** Saves the changes, positions first. `reason` goes with values that go down. */
export async function applyImport(
  pid: number,
  { changes, token }: Pick<TrackingImport, 'changes' | 'token'>,
  reason = '',
  now = today(),
): Promise<Applied> {
  const replies: ProgressSaveReply[] = [];
  let rest = changes;
  const applied = () => ({ replies, sent: changes.length - rest.length, rest });
  try {
    for (const [kind, action] of ACTIONS) {
      const items = rest.filter(change => change.kind === kind).map(change => itemOf(change, reason, now));
      if (!items.length) continue;
      const body: ProgressBody = { items, source: 'excel', token };
      replies.push(await writeSteel<ProgressSaveReply>(pid, action, body));
      rest = rest.filter(change => change.kind !== kind);
    }
  } catch (error) {
    return { ...applied(), error };
  }
  return applied();
}

function itemOf({ kind, id, key, old, new: pct, newDate, oldDate, drop }: ImportChange, reason: string, now: string) {
  const item: ProgressItem = {
    ...(kind === 'group' ? { group_id: id } : { position_id: id }),
    step_key: key,
    pct,
    work_date: newDate || oldDate || now,
    reason: drop ? reason : '',
    // It replaces what the preview has shown, whatever the form held when it was written.
    base_pct: old,
  };
  if (newDate) return { ...item, done_at: newDate };
  if (pct < FINISHED_PCT) return { ...item, done_at: null };
  // A step that was finished before keeps its day.
  return oldDate ? item : { ...item, done_at: now };
}

/** For the user: how much arrived, and what the server didn't take. */
export function resultOf({ replies, sent }: Applied): { title: string; notes: string[] } {
  const refused = refusedBy(replies);
  return { title: t('{n} değişiklik uygulandı', { n: sent - refused.n }), notes: refusalNotes(refused) };
}
