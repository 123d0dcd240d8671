import { confirm, say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { refusalNotes, refusedBy, saveProgress } from '@/features/steel/progress';
import type { TrackingUnit } from '@/features/steel/units';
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
  const refused = refusedBy([reply, pieces.length ? await savePieces(pid, pieces) : null]);
  const notes = refusalNotes(refused).join('\n');
  if (refused.conflicts.length || !reply.taken.length) throw new Error(notes);
  if (notes) say(t('Bazı adımlar kaydedilmedi'), notes);
}

async function savePieces(pid: number, items: readonly PieceProgressItem[]): Promise<UnitsSaveReply | null> {
  try {
    return await api<UnitsSaveReply>(`/api/work.php?a=units_save&pid=${pid}`, { items });
  } catch (error) {
    // The part has its mean already: without this, all pieces would seem to stand there.
    const isAgain = await confirm(t('Adetler kaydedilemedi'), messageOf(error), t('Tekrar dene'));
    return isAgain ? savePieces(pid, items) : null;
  }
}
