import { say } from '@/core/dialogs';
import { t } from '@/core/texts';
import { savePieces } from '@/steel/pieces';
import { refusalNotes, refusedBy, saveProgress } from '@/steel/progress';
import type { TrackingUnit } from '@/steel/units';
import type { Entry } from './typed';

/**
 * Saves what was entered for a part, then for its pieces. It fails when a colleague was faster or nothing was taken: the
 * user goes on with what he typed. Other refusals are told.
 */
export async function saveEntry(pid: number, unit: TrackingUnit, entry: Entry, date: string, reason: string) {
  const saveMean = () => saveProgress(pid, unit, entry.changes, date, reason);
  const replies = await savePieces(pid, unit.label, entry.pieces, saveMean);
  const refused = refusedBy(replies);
  const notes = refusalNotes(refused).join('\n');
  if (refused.conflicts.length || !replies[0].taken.length) throw new Error(notes);
  if (notes) say(t('Bazı adımlar kaydedilmedi'), notes);
}
