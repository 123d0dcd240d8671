import { sum } from '@/core/figures';
import { sortNatural } from '@/core/order';
import type { SteelBase } from '@/steel/model';
import { fold } from '@/steel/names';
import { packedQtyOther } from '@/steel/packing';
import type { Position } from '@/steel/records';
import type { TrackingUnit } from '@/steel/units';
import { FINISHED_PCT } from '@/steel/workSteps';
import type { PackDraftItem } from './draft';
import { restFinder } from './rest';

/** A part as the picker offers it. */
export type PickPart = {
  unit: TrackingUnit;
  /** Some of it is in a shipment; `isOpen`: not all of its positions are. */
  isPacked: boolean;
  isOpen: boolean;
};

/** All parts of a project. Make them once for a base: there may be thousands. */
export function partsToPick({ raw, units }: SteelBase): PickPart[] {
  const packed = packedQtyOther(raw, 'sevkiyat', '');
  const isIn = ({ id }: Position) => packed.has(String(id));
  return units.map(unit => ({ unit, isPacked: unit.members.some(isIn), isOpen: !unit.members.every(isIn) }));
}

/** Tells how far the workshop is with a unit, in %. */
export function shopFinder({ cols, stepPct }: SteelBase) {
  const steps = cols.filter(({ phase }) => phase && phase !== 'saha' && phase !== 'satinalma');
  return (unit: TrackingUnit) => (steps.length ? sum(steps, step => stepPct(unit, step)) / steps.length : unit.total);
}

export const stagesOf = ({ units }: SteelBase) =>
  sortNatural([...new Set(units.map(({ stage }) => stage))].filter(Boolean), stage => stage);

export type PickFilter = { search: string; stage: string; isOpen: boolean; isFinished: boolean };

export function matching(
  parts: readonly PickPart[],
  { search, stage, isOpen, isFinished }: PickFilter,
  shopOf: ReturnType<typeof shopFinder>,
) {
  const wanted = fold(search);
  return parts.filter(
    part =>
      (!stage || part.unit.stage === stage) &&
      (!isOpen || part.isOpen) &&
      (!isFinished || shopOf(part.unit) >= FINISHED_PCT) &&
      part.unit.hay.includes(wanted),
  );
}

/** What is left to pack of these parts. `skipped` counts the positions of which nothing is. */
export function itemsToPack({ raw }: SteelBase, units: readonly TrackingUnit[]) {
  const restOf = restFinder(raw, 'sevkiyat', '');
  const positions = units.flatMap(({ members }) => members);
  const items = positions
    .map((position): PackDraftItem => {
      return { position_id: String(position.id), qty: restOf(position).rest, note: '' };
    })
    .filter(({ qty }) => qty > 0);
  return { items, skipped: positions.length - items.length };
}
