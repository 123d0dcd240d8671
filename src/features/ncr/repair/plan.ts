import { isSame } from '@/core/isSame';
import type { NcrStage } from '../records';

type Names = { tr: string; de: string; en: string };

/** A stage in the editor, and the stored one that it was: its parts stay with it. */
export type Planned = Names & { was?: Names };

export const NEW: Planned = { tr: '', de: '', en: '' };

export const namesOf = ({ tr, de, en }: NcrStage): Names => ({ tr: tr ?? '', de: de ?? '', en: en ?? '' });

export const planOf = (stages: readonly NcrStage[]): Planned[] =>
  stages.map(stage => ({ ...namesOf(stage), was: namesOf(stage) }));

/**
 * The stages as they are sent, each with the place in the stored list (`o`) from which it takes its parts; -1 for none.
 * Parts always start at the first. Renamed by an earlier try whose answer got lost, a stage is found by its new name.
 */
export function placed(stages: readonly Planned[], stored: readonly NcrStage[] = []) {
  const free = stored.map((stage, o) => ({ names: namesOf(stage), o })).slice(1);
  function take(wanted: Names) {
    const place = free.findIndex(({ names }) => isSame(names, wanted));
    return place < 0 ? undefined : free.splice(place, 1)[0]?.o;
  }
  return stages.map((stage, i) => {
    const names = namesOf(stage);
    return { ...names, o: i && ((stage.was && (take(stage.was) ?? take(names))) ?? -1) };
  });
}

/** With the stage at that place before the one above it. */
export const movedUp = (stages: readonly Planned[], place: number) =>
  stages.flatMap((stage, i) => (i === place ? [] : i === place - 1 ? [stages[place] as Planned, stage] : stage));
