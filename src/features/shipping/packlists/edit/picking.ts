import { sum } from '@/core/figures';
import { sortNatural } from '@/core/order';
import type { SteelBase } from '@/features/steel/model';
import { fold } from '@/features/steel/names';
import { packedQtyOther } from '@/features/steel/packing';
import type { TrackingUnit } from '@/features/steel/units';
import { FINISHED_PCT } from '@/features/steel/workSteps';
import type { PackDraftItem } from './draft';
import { restFinder } from './rest';

/** A part as the picker offers it. */
export type PickPart = {
  unit: TrackingUnit;
  /** How far the workshop is, in %. */
  shop: number;
  /** Some of it is in a shipment; `isOpen`: not all of its positions are. */
  isPacked: boolean;
  isOpen: boolean;
  /** Search text. */
  hay: string;
};

/** All parts of a project. Make them once for a base: there may be thousands. */
export function partsToPick(base: SteelBase): PickPart[] {
  const packed = packedQtyOther(base.raw, 'sevkiyat', '');
  const steps = base.cols.filter(({ phase }) => phase && phase !== 'saha' && phase !== 'satinalma');
  return base.units.map(unit => {
    const { label, zone, members, total } = unit;
    const inShipments = members.filter(({ id }) => packed.has(String(id))).length;
    return {
      unit,
      shop: steps.length ? sum(steps, step => base.stepPct(unit, step)) / steps.length : total,
      isPacked: inShipments > 0,
      isOpen: inShipments < members.length,
      hay: fold([label, zone, ...members.map(({ profile }) => profile ?? '')].join(' ')),
    };
  });
}

export const stagesOf = ({ units }: SteelBase) =>
  sortNatural([...new Set(units.map(({ stage }) => stage))].filter(Boolean), stage => stage);

export type PickFilter = { search: string; stage: string; isOpen: boolean; isFinished: boolean };

export function matching(parts: readonly PickPart[], { search, stage, isOpen, isFinished }: PickFilter) {
  const wanted = fold(search);
  return parts.filter(
    part =>
      (!stage || part.unit.stage === stage) &&
      (!isOpen || part.isOpen) &&
      (!isFinished || part.shop >= FINISHED_PCT) &&
      part.hay.includes(wanted),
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
