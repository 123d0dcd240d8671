import { isSame } from '@/core/isSame';
import type { NcrStage, NcrStageTemplate } from '../records';

/** A stage in the editor. `o` is the place that it has in the stored list, by which its parts stay with it. */
export type Planned = { tr: string; de: string; en: string; o: number };

export const NEW: Planned = { tr: '', de: '', en: '', o: -1 };

const planned = ({ tr, de, en }: NcrStage, o: number): Planned => ({ tr: tr ?? '', de: de ?? '', en: en ?? '', o });

export const planOf = (stages: readonly NcrStage[]) => stages.map(planned);

/** The parts begin anew at the template's first stage. */
export const planFrom = ({ stages }: NcrStageTemplate) => stages.map((stage, i) => planned(stage, i ? NEW.o : 0));

/**
 * The stages as they are to be sent. If others were stored since the editor had `seen` them, perhaps by a try of its own
 * whose answer got lost, the old places would take the parts to the wrong stages: then the names tell where each is.
 */
export function placed(stages: readonly Planned[], seen: readonly NcrStage[], stored: readonly NcrStage[]) {
  const now = planOf(stored);
  if (isSame(planOf(seen), now)) return stages;
  return stages.map(stage => ({ ...stage, o: now.findIndex(({ o }) => isSame({ ...stage, o }, now[o])) }));
}

/** With the stage at that place before the one above it. */
export const movedUp = (stages: readonly Planned[], place: number) =>
  stages.flatMap((stage, i) => (i === place ? [] : i === place - 1 ? [stages[place] as Planned, stage] : stage));
