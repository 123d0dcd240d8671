import { today, workday } from '../steel/days';
import { doneIn, piecesOf, type Unit, unitsOf } from '../steel/figures';
import { SHIPPED } from '../steel/progress';
import type { Steel } from '../steel/records';
import { isReady } from './delivery';
import type { TruckPlan } from './plans';

export const DESTINATION = 'Regensburg, Osthafenstraße 14, Tor 2';

/** The next lorry takes most of what is ready, and a van what will be. */
export function samplePlans(steel: Steel): TruckPlan[] {
  const units = unitsOf(steel);
  const ready = units.filter(unit => isReady(steel, unit)).slice(0, 6);
  const soon = units.filter(unit => (doneIn(steel, unit, 'shop') ?? 0) > 0.75 && !isReady(steel, unit));
  const inYard = soon.filter(({ kind, record }) => !steel.marks[kind][record.id]?.[SHIPPED]).slice(0, 2);
  const pieces = (parts: Unit[], share: number) =>
    new Map(parts.map(unit => [`${unit.kind}:${unit.record.id}`, Math.ceil(piecesOf(unit) * share)]));
  return [
    { id: 1, vehicle: 'tir', cap_t: 24, date: workday(today(), 2), dest: DESTINATION, pieces: pieces(ready, 0.6) },
    { id: 2, vehicle: 'kamyonet', cap_t: 1.2, date: workday(today(), 4), dest: DESTINATION, pieces: pieces(inYard, 1) },
  ];
}
