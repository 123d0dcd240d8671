import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { confirm, say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import { dropBase } from '@/steel/base';
import { loadWorkUnit, savePieces, withPieces } from '@/steel/pieces';
import { refusalNotes, refusedBy, saveProgress, workKey } from '@/steel/progress';
import type { WorkStepDetail, WorkUnitDetail } from '@/steel/workRecords';
import { meanOfPieces } from '@/steel/workSteps';
import { usePart } from '../host';
import type { PartDetail } from '../records';
import { pieceFacts } from './pieces';

/** The pieces of the open part, and the way to record one. */
export function usePieces() {
  const { pid, data: detail, derived, query, tell } = usePart();
  const { unit, today } = detail;
  const key = workKey(unit);
  // Whatever brings a new record of the part may have changed its pieces too.
  const pieces = useData(() => loadWorkUnit(pid, key), [pid, key, detail]);
  const facts = pieces.data && pieceFacts(detail, derived, pieces.data);
  const [isSaving, setSaving] = useState(false);

  /** The part's own value goes first: where that is refused, the pieces keep theirs. */
  const sendMean = (step_key: string, pct: number) =>
    saveProgress(pid, { ...unit, dates: {} }, [{ step_key, pct, old: derived.ownPct(step_key) }], today, '', 'part');

  async function record(piece: number, step: WorkStepDetail, value: number): Promise<void> {
    if (!facts || Math.abs(facts.value(step.key, piece) - value) < 0.01) return;
    const prev = facts.numbers.map(each => facts.value(step.key, each));
    const pcts = prev.map((old, i) => (i === piece - 1 ? value : old));
    const pct = meanOfPieces(pcts);
    const change = { p: `${unit.label}-${piece}`, s: step.name, v: percentText(value) };
    const label = `${change.p} · ${change.s}: ${change.v}`;

    setSaving(true);
    try {
      const items = [{ key, step: step.key, pcts, group_pct: pct, prev, date: today }];
      const replies = await savePieces(pid, unit.label, items, () => sendMean(step.key, pct));
      const refused = refusedBy(replies);
      if (refused.n) say(label, refusalNotes(refused).join('\n'));
      else {
        // The next tap builds on these values, however long the load below takes.
        pieces.setData(held => withPieces(held as WorkUnitDetail, { step: step.key, pcts, group_pct: pct }));
        query.setData(held => withStep(held ?? detail, step.key, pct));
        if (replies[1]) tell(wt('part.pcs_saved', change) || label);
      }
    } catch (error) {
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
