import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { confirm, say as tell } from '@/core/dialogs';
import { sum } from '@/core/figures';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { pc, t } from '@/core/texts';
import { dropBase } from '@/steel/base';
import { progressItem, refusalNotes, refusedBy, sendProgress } from '@/steel/progress';
import type { ProgressSaveReply } from '@/steel/records';
import type { PartDetail } from '../records';
import { usePart } from '../view';
import { type PieceStep, pieceFacts, readPieces, type UnitPieces, withValues } from './pieces';

/** The pieces of the open part, and the way to record one. */
export function usePieces() {
  const { pid, D, X, query, say } = usePart();
  const { unit, today } = D;
  const key = `${unit.kind === 'group' ? 'g' : 'p'}:${unit.id}`;
  // Whatever brings a new record of the part may have changed its pieces too.
  const pieces = useData(
    () => api(`/api/work.php?pid=${pid}&a=unit&key=${encodeURIComponent(key)}`).then(readPieces),
    [pid, key, D],
  );
  const facts = pieces.data && pieceFacts(D, X, pieces.data);
  const [isSaving, setSaving] = useState(false);

  /** The part's own value goes first: where that is refused, the pieces keep theirs. */
  async function send(step: string, prev: number[], pcts: number[], pct: number) {
    const item = progressItem(unit, { step_key: step, pct, old: X.raw(step) }, { work_date: today });
    const refused = await sendProgress(pid, [item], 'part');
    if (refused.n) return refused;
    const items = [{ key, step, pcts, group_pct: pct, prev, date: today }];
    return refusedBy([await api<ProgressSaveReply>(`/api/work.php?pid=${pid}&a=units_save`, { items })]);
  }

  async function record(piece: number, step: PieceStep, value: number): Promise<void> {
    if (!facts || Math.abs(facts.value(step.key, piece) - value) < 0.01) return;
    const prev = facts.numbers.map(each => facts.value(step.key, each));
    const pcts = prev.map((old, i) => (i === piece - 1 ? value : old));
    const pct = Math.round((sum(pcts, each => each) / pcts.length) * 100) / 100;
    const change = { p: `${unit.label}-${piece}`, s: step.name, v: pc(value) };
    const label = `${change.p} · ${change.s}: ${change.v}`;

    setSaving(true);
    try {
      const refused = await send(step.key, prev, pcts, pct);
      if (refused.n) tell(label, refusalNotes(refused).join('\n'));
      else {
        // The next tap builds on these values, however long the load below takes.
        pieces.setData(held => withValues(held as UnitPieces, step.key, pcts));
        query.setData(held => withStep(held ?? D, step.key, pct));
        say(wt('part.pcs_saved', change) || label);
      }
    } catch (error) {
      // With only the first half stored, all pieces would seem to have the mean. Sent again as it was, it is completed.
      if (await confirm(label, messageOf(error), t('Tekrar dene'))) return record(piece, step, value);
      dropBase(pid);
    }
    setSaving(false);
    query.reload();
  }

  return { pieces, facts, isSaving, record };
}

const withStep = (part: PartDetail, step: string, pct: number): PartDetail => ({
  ...part,
  pct: { ...part.pct, [step]: { ...part.pct[step], pct } },
});
