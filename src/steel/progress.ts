import { sum, toNumber } from '@/core/figures';
import type { OfflineOp } from '@/core/offline/records';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { dropBase, patchBase } from './base';
import { withProgress } from './model';
import type { ProgressBody, ProgressItem, ProgressSaveReply } from './records';
import { writeSteel } from './save';
import type { TrackingUnit } from './units';
import { readWorkUnit } from './workRecords';
import { FINISHED_PCT, PHASES } from './workSteps';

// Progress is entered on many screens. They all build their items here, send them here, and tell what was refused.

/** A new value of a step, and the one that the screen showed before. */
export type StepChange = { step_key: string; pct: number; old?: unknown };

/** `done_at` is the day a finished step gets; without it that is the working day. */
type Entry = { work_date: string; reason?: string; done_at?: string | null };

export const progressItem = (
  { kind, id }: Pick<TrackingUnit, 'kind' | 'id'>,
  { step_key, pct, old }: StepChange,
  { work_date, reason = '', done_at = pct >= 100 ? work_date : null }: Entry,
): ProgressItem => ({
  ...(kind === 'group' ? { group_id: id } : { position_id: id }),
  step_key,
  pct,
  work_date,
  done_at,
  reason,
  base_pct: typeof old === 'number' ? old : null,
});

type Request = { action: string; body: ProgressBody };

/** The requests that carry the items: assemblies first, then positions. */
function requestsOf(items: readonly ProgressItem[], source: string, most = items.length): Request[] {
  const groups = items.filter(item => 'group_id' in item);
  const positions = items.filter(item => 'position_id' in item);
  const inBatches = (action: string, all: ProgressItem[]) =>
    Array.from({ length: Math.ceil(all.length / most) }, (_, i) => ({
      action,
      body: { items: all.slice(i * most, (i + 1) * most), source },
    }));
  return [...inBatches('steel_save_group_progress', groups), ...inBatches('steel_save_progress', positions)];
}

/** How the records of the work name a part. */
export const workKey = ({ kind, id }: Pick<TrackingUnit, 'kind' | 'id'>) => `${kind === 'group' ? 'g' : 'p'}:${id}`;

/**
 * Saves step values of one unit, and the held base follows without a new load. What the server refused stands in its
 * reply; `taken` are the steps that are known to stand at what was sent.
 */
export async function saveProgress(
  pid: number,
  unit: Pick<TrackingUnit, 'kind' | 'id' | 'dates'>,
  changes: readonly StepChange[],
  work_date: string,
  reason = '',
  source = 'app',
): Promise<ProgressSaveReply & { taken: string[] }> {
  const items = changes.map(change => {
    // A step that was finished before keeps its day.
    const finished = unit.dates[change.step_key]?.slice(0, 10) || work_date;
    return progressItem(unit, change, {
      work_date,
      reason,
      done_at: change.pct >= FINISHED_PCT ? finished : null,
    });
  });
  const action = unit.kind === 'group' ? 'steel_save_group_progress' : 'steel_save_progress';
  const reply = await api<ProgressSaveReply>(`/api.php?action=${action}&pid=${pid}`, { items, source });
  const stored = refusedBy([reply]).n ? await storedOf(pid, unit, items) : items;
  let hasBegun = false;
  if (stored) {
    patchBase(pid, base => {
      const before = base.units.find(({ key }) => key === `${unit.kind}:${unit.id}`);
      hasBegun = PHASES.some(phase => before?.ph[phase]);
      return withProgress(base, unit, stored);
    });
  }
  // With a part's first step the server finishes its buying, too.
  if (!hasBegun) dropBase(pid);
  const taken = items.filter(item => stored?.includes(item)).map(item => item.step_key);
  // Sent again after a lost answer, the user's own value comes back as a conflict.
  return taken.length === items.length ? { taken } : { ...reply, taken };
}

/** What has become of items of which some were refused: the reply names those in prose only. Null when nobody can tell. */
async function storedOf(pid: number, unit: Pick<TrackingUnit, 'kind' | 'id'>, items: readonly ProgressItem[]) {
  const path = `/api/work.php?a=unit&pid=${pid}&key=${encodeURIComponent(workKey(unit))}`;
  const part = await api(path).then(readWorkUnit, () => null);
  const steps = Object.values(part?.areas ?? {}).flat();
  const now = new Map(steps.map(({ key, pct }) => [key, toNumber(pct)]));
  if (!items.every(({ step_key }) => now.has(step_key))) return null;
  return items.flatMap(item => {
    const pct = now.get(item.step_key) ?? 0;
    if (Math.abs(pct - item.pct) < 0.005) return item;
    return pct === item.base_pct ? [] : { ...item, pct, done_at: pct >= FINISHED_PCT ? item.work_date : null };
  });
}

/**
 * For a write that may have to wait for a connection. When it is answered at once, its writer calls `dropBase` and shows
 * what was refused; for later answers `sentLater` does.
 */
export const progressOps = (pid: number, items: readonly ProgressItem[], source: string): OfflineOp[] =>
  requestsOf(items, source).map(({ action, body }) => ({ path: `/api.php?action=${action}&pid=${pid}`, body }));

/** Sends items now, `most` in a request, and tells what was refused. What was sent before a failure is saved. */
export async function sendProgress(pid: number, items: readonly ProgressItem[], source: string, most?: number) {
  const replies: ProgressSaveReply[] = [];
  for (const { action, body } of requestsOf(items, source, most)) replies.push(await writeSteel(pid, action, body));
  return refusedBy(replies);
}

/** What the server did not save: how many values, and their names by reason, in its own words. */
export type Refused = Record<(typeof REASONS)[number], string[]> & { n: number };

const REASONS = ['skipped_lock', 'skipped_ncr', 'conflicts', 'skipped'] as const;

export function refusedBy(replies: readonly (ProgressSaveReply | null | undefined)[]): Refused {
  const listed = (reply: ProgressSaveReply | null | undefined) =>
    REASONS.flatMap((name): unknown[] => reply?.[name] ?? []);
  const named = (name: (typeof REASONS)[number]) =>
    // Of a conflict the server may only send a record: it counts without a name.
    replies.flatMap((reply): unknown[] => reply?.[name] ?? []).map(entry => (typeof entry === 'string' ? entry : ''));
  return {
    skipped_lock: named('skipped_lock'),
    skipped_ncr: named('skipped_ncr'),
    conflicts: named('conflicts'),
    skipped: named('skipped'),
    // A reply may or may not count its conflicts among the skipped.
    n: sum(replies, reply => Math.max(toNumber(reply?.skipped_n), listed(reply).length)),
  };
}

/** The refusals in words, a sentence for each reason. */
export function refusalNotes({ n, skipped_lock, skipped_ncr, conflicts, skipped }: Refused): string[] {
  const note = (names: string[], write: (l: string) => string) =>
    names.length ? [write(names.filter(Boolean).join('; '))] : [];
  const notes = [
    ...note(skipped_lock, l =>
      t(
        'Kalite adımını yalnız kalite sorumlusu / kalite kontrol personeli girer, bu satırlar kaydedilmedi (diğerleri kaydedildi): {l}',
        { l },
      ),
    ),
    ...note(skipped_ncr, l =>
      t(
        'Açık NCR varken "Kalite kontrol tamamlandı" 0\'da kalır, bu satırlar kaydedilmedi (diğerleri kaydedildi): {l}',
        { l },
      ),
    ),
    ...note(conflicts, l =>
      [t('{n} adımı bu arada başka biri değiştirdi, üstüne yazılmadı', { n: conflicts.length }), l]
        .filter(Boolean)
        .join(': '),
    ),
    ...note(skipped, l => `${t('Bazı adımlar kaydedilmedi')}: ${l}`),
  ];
  return n && !notes.length ? [t('Bazı adımlar kaydedilmedi')] : notes;
}
