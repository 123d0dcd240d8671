import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import { isFinished, type PartFacts } from '../facts';
import type { PartStep } from '../records';

/** How far a section is: what is being done, else what comes next. */
export function stepHint({ stepPct }: PartFacts, steps: readonly PartStep[]): string {
  if (!steps.length) return t('Kapsamda yok');
  const isDone = ({ key }: PartStep) => isFinished(stepPct(key));
  const current = steps.find(step => stepPct(step.key) > 0 && !isDone(step));
  if (current) return t('Devam eden: {name} · {pct}', { name: current.name, pct: percentText(stepPct(current.key)) });
  // One that was left out before others were done comes last.
  const next = steps[steps.findLastIndex(isDone) + 1] ?? steps.find(step => !isDone(step));
  return next ? t('Sıradaki adım: {name}', { name: next.name }) : t('Tüm adımlar bitti');
}
