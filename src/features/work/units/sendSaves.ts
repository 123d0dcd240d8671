import { toNumber } from '@/core/figures';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { whileDue } from '@/steel/pieces';
import { type Refused, refusedBy, sendProgress } from '@/steel/progress';
import type { Area } from '@/steel/records';
import { isStored, laidOver, type StepSave } from './changes';
import { readWorkRows, type UnitsSaveReply, type WorkRowsReply } from './records';

export type Sent = {
  refused: Refused;
  /** Finished steps that now wait for their check. */
  pending: number;
  /** The parts as they are now; null when all was taken but they couldn't be read again. */
  rows: WorkRowsReply | null;
  /** What was sent in the end: for parts that others have changed meanwhile, another list of pieces. */
  saves: readonly StepSave[];
};

type Place = { pid: number; area: Area; date: string };

/**
 * Whether presses that have failed wait on: nobody has judged them, or they had waited before and their user may enter
 * nothing by now, as in a project that was completed. He gives them up himself, or sends them once he may again.
 */
export const waitsOn = (failure: unknown, hasWaited: boolean): boolean =>
  failureOf(failure).kind !== 'reject' || (hasWaited && isForbidden(failure));

/** The right to it is gone: once its user has read so, the page has to show what is left to him. */
export function isForbidden(failure: unknown): boolean {
  const { kind, status } = failureOf(failure);
  return kind === 'reject' && status === 403;
}

/** Reads the parts of these saves again. */
export async function loadRows({ pid, area, date }: Place, saves: readonly StepSave[]): Promise<WorkRowsReply> {
  const keys = [...new Set(saves.map(({ undo }) => undo.key))];
  return readWorkRows(await api(`/api/work.php?a=rows&pid=${pid}&area=${area}&date=${date}`, { keys }));
}

/**
 * Saves steps. Where somebody else was faster, but at other pieces, they are laid over what he has entered. What has waited
 * since a failure is compared before: by now the part may have the old value again, made up of other pieces.
 */
export async function sendSaves(place: Place, saves: readonly StepSave[], isAgain = false): Promise<Sent> {
  if (isAgain) return sendSaves(place, onTopOf(await loadRows(place, saves), saves));
  const sent = await sendOnce(place, saves);
  const { refused, rows, pending } = sent;
  const left = refused.n && rows ? notStored(rows, saves) : [];
  const next = rows ? onTopOf(rows, left) : left;
  if (next.every((save, i) => save === left[i])) return sent;
  // Those refused for good go out again too: the reply names them in prose only, together with the others.
  const rest = await sendSaves(place, next);
  return {
    refused: rest.refused,
    pending: pending + rest.pending,
    rows: rows && rest.rows && withRows(rows, rest.rows),
    saves: [...saves.filter(save => !left.includes(save)), ...rest.saves],
  };
}

/** Laid over the parts as they stand now, as far as nobody else has been at the same pieces. */
export function onTopOf(rows: Pick<WorkRowsReply, 'units'>, saves: readonly StepSave[]): StepSave[] {
  const now = byKey(rows);
  return saves.map(save => {
    const unit = now.get(save.undo.key);
    return (unit && laidOver(unit, save)) ?? save;
  });
}

/** Their own values first, then those of their pieces. */
function sendOnce(place: Place, saves: readonly StepSave[]): Promise<Sent> {
  const due = saves.flatMap(({ pieces }) => pieces ?? []);
  return whileDue(place.pid, due, settle => sendHalves(place, saves, () => settle(due)));
}

async function sendHalves(place: Place, saves: readonly StepSave[], settle: () => void): Promise<Sent> {
  const items = saves.map(({ item }) => item);
  const steps = await sendProgress(place.pid, items, 'workdone');
  // What was refused is named in prose only. The pieces of a refused step must not be sent: they would replace the
  // values that a colleague has entered.
  const now = steps.n ? await loadRows(place, saves) : null;
  const units = now && byKey(now);
  const isTaken = ({ item, undo: { key, sk } }: StepSave) =>
    !units || Math.abs(toNumber(units.get(key)?.pct[sk]) - item.pct) < 0.005;
  const pieces = saves.flatMap(save => (save.pieces && isTaken(save) ? save.pieces : []));
  const path = `/api/work.php?a=units_save&pid=${place.pid}`;
  const reply = pieces.length ? await api<UnitsSaveReply>(path, { items: pieces }) : null;
  settle();
  if (!pieces.length && now) return { refused: trulyRefused(steps, now, saves), pending: 0, rows: now, saves };

  const refused = refusedBy([{ ...steps, skipped_n: steps.n }, reply]);
  const rows = await loadRows(place, saves).catch(error => {
    if (refused.n) throw error;
    return null;
  });
  return { refused: trulyRefused(refused, rows, saves), pending: toNumber(reply?.pending), rows, saves };
}

/** Sent again because the answer was lost, a stored step comes back as a conflict: what stands as wanted is none. */
const trulyRefused = (refused: Refused, rows: WorkRowsReply | null, saves: readonly StepSave[]) =>
  rows && !notStored(rows, saves).length ? refusedBy([]) : refused;

/** The parts by their keys. */
export const byKey = ({ units }: Pick<WorkRowsReply, 'units'>) => new Map(units.map(unit => [unit.key, unit]));

/** The data with the parts as they were read again. */
export function withRows<Data extends WorkRowsReply>(data: Data, rows: WorkRowsReply): Data {
  const fresh = byKey(rows);
  return { ...data, summary: rows.summary, units: data.units.map(unit => fresh.get(unit.key) ?? unit) };
}

/** Those whose parts don't stand at what was wanted. */
export function notStored(rows: WorkRowsReply, saves: readonly StepSave[]): StepSave[] {
  const units = byKey(rows);
  return saves.filter(save => !isStored(units.get(save.undo.key), save));
}
