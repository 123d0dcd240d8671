import { sum, toNumber } from '@/core/figures';
import type { AssemblyGroup, Position, SteelBaseReply } from './records';

/** What progress is recorded for: an assembly with its positions, or a position outside any assembly. */
export type Part = { members: Position[] } & ({ kind: 'group'; ref: AssemblyGroup } | { kind: 'pos'; ref: Position });

/** The groups, then the free positions. A position of a group that isn't there is in no part. */
export function partsOf({ groups, positions }: Pick<SteelBaseReply, 'groups' | 'positions'>): Part[] {
  const members = new Map<string, Position[]>(groups?.map(group => [String(group.id), []]));
  const free: Position[] = [];
  for (const position of positions ?? []) {
    (position.group_id ? members.get(String(position.group_id)) : free)?.push(position);
  }
  return [
    ...(groups ?? []).map((ref): Part => ({ kind: 'group', ref, members: members.get(String(ref.id)) ?? [] })),
    ...free.map((ref): Part => ({ kind: 'pos', ref, members: [ref] })),
  ];
}

/**
 * A position's quantity in a unit. The strict reading takes recorded weights and pieces only; otherwise a missing
 * weight is that of its pieces, and missing pieces are one.
 */
export function posQty(position: Position, unit: string | null | undefined, isStrict = false): number {
  const pieces = toNumber(position.qty) || 1;
  if (unit === 'm2') return toNumber(position.area_m2) * pieces;
  if (unit === 'm') return (toNumber(position.length_mm) * pieces) / 1000;
  if (unit && unit !== 'kg') return isStrict ? toNumber(position.qty) : pieces;
  return toNumber(position.weight_total_kg) || (isStrict ? 0 : toNumber(position.weight_unit_kg) * pieces);
}

/** What is set by hand for a group wins over the sums of its positions. */
export const partQty = ({ kind, ref, members }: Part, unit: string | null | undefined, isStrict = false) =>
  (kind === 'group' && toNumber(ref.scope_qty)) || sum(members, member => posQty(member, unit, isStrict));

export const partKg = ({ kind, ref, members }: Part) =>
  (kind === 'group' && toNumber(ref.scope_kg)) || sum(members, member => toNumber(member.weight_total_kg));
