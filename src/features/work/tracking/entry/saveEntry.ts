import { confirm, say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { QUEUED_MSG, write } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { refusalNotes, refusedBy, saveProgress } from '@/steel/progress';
import type { TrackingUnit } from '@/steel/units';
import type { PieceProgressItem, UnitsSaveReply } from '../../units/records';
import type { Entry } from './typed';

/**
 * Saves what was entered for a part, then for its pieces. It fails when a colleague was faster or nothing was taken: the
 * user goes on with what he typed. Other refusals are told.
 */
export async function saveEntry(pid: number, unit: TrackingUnit, entry: Entry, date: string, reason: string) {
  const reply = await saveProgress(pid, unit, entry.changes, date, reason);
  // The pieces of a refused step would replace what a colleague has entered.
  const pieces = entry.pieces.filter(({ step }) => reply.taken.includes(step));
  const refused = refusedBy([reply, pieces.length ? await savePieces(pid, unit, pieces) : null]);
  const notes = refusalNotes(refused).join('\n');
  if (refused.conflicts.length || !reply.taken.length) throw new Error(notes);
  if (notes) say(t('Bazı adımlar kaydedilmedi'), notes);
}

/** The part has its mean already: without this, all pieces would seem to stand there. So it is never given up. */
async function savePieces(
  pid: number,
  unit: TrackingUnit,
  items: readonly PieceProgressItem[],
): Promise<UnitsSaveReply | null> {
  const path = `/api/work.php?a=units_save&pid=${pid}`;
  try {
    return await api<UnitsSaveReply>(path, { items });
  } catch (error) {
    const isAgain = await confirm(t('Adetler kaydedilemedi'), messageOf(error), t('Tekrar dene'));
    if (isAgain) return savePieces(pid, unit, items);
  }
  const written = await write<UnitsSaveReply>({ ops: [{ path, body: { items } }], label: unit.label, pid });
  if (!written.queued) return written.data;
  say(String(QUEUED_MSG));
  return null;
}
