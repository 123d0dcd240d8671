import { isSame } from '@/core/isSame';
import { mergeRows, newRowKey } from '@/core/mergeRows';
import type { NcrMulti, NcrStage } from '../records';

type Names = { tr: string; de: string; en: string };

/**
 * A stage in the editor. The server knows its stages only by their place, so they get a key here. `o` is the place from
 * which one takes its parts, known when it is sent; -1 for none.
 */
export type Planned = Names & { key: string; o?: number };

const namesOf = ({ tr, de, en }: NcrStage): Names => ({ tr: tr ?? '', de: de ?? '', en: en ?? '' });

export const planOf = (stages: readonly NcrStage[]): Planned[] =>
  stages.map((stage, place) => ({ key: String(place), ...namesOf(stage) }));

export const withNew = (plan: readonly Planned[], stage: NcrStage = {}): Planned[] => [
  ...plan,
  { key: newRowKey(), ...namesOf(stage) },
];

/** Where parts start is the same place in every repair; all other stages are new. */
export const fromTemplate = ([start = {}, ...stages]: readonly NcrStage[]): Planned[] =>
  stages.reduce<Planned[]>(withNew, planOf([start]));

/** With the stage at that place before the one above it. */
export const movedUp = (stages: readonly Planned[], place: number) =>
  stages.flatMap((stage, i) => (i === place ? [] : i === place - 1 ? [stages[place] as Planned, stage] : stage));

/**
 * Finds the stages of an earlier list again in a stored one: the first is always the same, the others are known by their
 * names, and what is left by its order.
 */
function recognised([first = [], ...later]: readonly Planned[][], stored: readonly Planned[]): Planned[] {
  const names = stored.map(namesOf);
  // As it was sent when the answer got lost.
  const sent = [first, ...later].findLast(list => isSame(list.map(namesOf), names));
  if (sent) return sent;
  const free = first.slice(1);
  const take = (place: number) => free.splice(place, 1)[0]?.key;
  const keys = names.map((wanted, i) => {
    const place = i ? free.findIndex(stage => isSame(namesOf(stage), wanted)) : -1;
    return place < 0 ? undefined : take(place);
  });
  return names.map((stage, i) => ({ key: (i ? (keys[i] ?? take(0)) : first[0]?.key) ?? `now ${i}`, ...stage }));
}

/** For `saveOver`: each stage then has its place in the stored list. */
export function mergeStages(known: Planned[][], mine: Planned[], stored: Planned[]) {
  const sent = known.slice(0, -1);
  // The last one is what he has seen of a colleague's.
  const versions = [...sent, recognised(sent, known.at(-1) ?? [])];
  const now = recognised(versions, stored);
  const { value, isClash } = mergeRows(versions, mine, now);
  return { value: value.map(stage => ({ ...stage, o: now.findIndex(({ key }) => key === stage.key) })), isClash };
}

export const stagesBody = (plan: readonly Planned[]) =>
  plan.map(({ o, ...stage }, i) => ({ ...namesOf(stage), o: o ?? (i ? -1 : 0) }));

/** Stages that aren't in the plan any more, though parts stand there. */
export const lostStages = ({ stages, parts }: NcrMulti, plan: readonly Planned[]) =>
  stages.filter((_, place) => !plan.some(({ o }) => o === place) && parts.some(({ stage }) => stage === place));
