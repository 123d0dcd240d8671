import { n0 } from '@/core/figures';
import { api } from '@/core/server/client';
import { type Refused, refusedBy, sendProgress } from '@/steel/progress';
import type { Area } from '@/steel/records';
import { isStored, type StepSave } from './changes';
import { readWorkRows, type UnitsSaveReply, type WorkDoneData, type WorkRowsReply } from './records';

export type Sent = {
  refused: Refused;
  /** Finished steps that now wait for their check. */
  pending: number;
  /** The parts as they are now; null when all was taken but they couldn't be read again. */
  rows: WorkRowsReply | null;
};

type Place = { pid: number; area: Area; date: string };

/** Reads the parts of these saves again. */
export async function loadRows({ pid, area, date }: Place, saves: readonly StepSave[]): Promise<WorkRowsReply> {
  const keys = [...new Set(saves.map(({ undo }) => undo.key))];
  return readWorkRows(await api(`/api/work.php?a=rows&pid=${pid}&area=${area}&date=${date}`, { keys }));
}

/** Saves steps: their own values first, then those of their pieces. */
export async function sendSaves(place: Place, saves: readonly StepSave[]): Promise<Sent> {
  const items = saves.map(({ item }) => item);
  const steps = await sendProgress(place.pid, items, 'workdone');
  // What was refused is named in prose only. The pieces of a refused step must not be sent: they would replace the
  // values that a colleague has entered.
  const now = steps.n ? await loadRows(place, saves) : null;
  const units = now && byKey(now);
  const isTaken = ({ item, undo: { key, sk } }: StepSave) =>
    !units || Math.abs(n0(units.get(key)?.pct[sk]) - item.pct) < 0.005;
  const pieces = saves.flatMap(save => (save.pieces && isTaken(save) ? save.pieces : []));
  if (!pieces.length && now) return { refused: trulyRefused(steps, now, saves), pending: 0, rows: now };

  const path = `/api/work.php?a=units_save&pid=${place.pid}`;
  const reply = pieces.length ? await api<UnitsSaveReply>(path, { items: pieces }) : null;
  const refused = refusedBy([{ ...steps, skipped_n: steps.n }, reply]);
  const rows = await loadRows(place, saves).catch(error => {
    if (refused.n) throw error;
    return null;
  });
  return { refused: trulyRefused(refused, rows, saves), pending: n0(reply?.pending), rows };
}

/** Sent again because the answer was lost, a stored step comes back as a conflict: what stands as wanted is none. */
const trulyRefused = (refused: Refused, rows: WorkRowsReply | null, saves: readonly StepSave[]) =>
  rows && !notStored(rows, saves).length ? refusedBy([]) : refused;

const byKey = ({ units }: WorkRowsReply) => new Map(units.map(unit => [unit.key, unit]));

/** The data with the parts as they were read again. */
export function withRows(data: WorkDoneData, rows: WorkRowsReply): WorkDoneData {
  const fresh = byKey(rows);
  return { ...data, summary: rows.summary, units: data.units.map(unit => fresh.get(unit.key) ?? unit) };
}

/** Those whose parts don't stand at what was wanted. */
export function notStored(rows: WorkRowsReply, saves: readonly StepSave[]): StepSave[] {
  const units = byKey(rows);
  return saves.filter(save => !isStored(units.get(save.undo.key), save));
}
