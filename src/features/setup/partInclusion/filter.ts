import { foldTr, sortNatural } from '@/core/order';
import type { InclusionPart } from './records';

export const NO_STAGE = '-';

/** Empty for no restriction. */
export type PartFilter = Record<'prof' | 'type' | 'stage' | 'zone' | 'pack', string>;

export const NO_FILTER: PartFilter = { prof: '', type: '', stage: '', zone: '', pack: '' };

const zonesIn = (z: string | null) => (z ?? '').split(',').map(zone => zone.trim());

export const filtered = (parts: readonly InclusionPart[], { prof, type, stage, zone, pack }: PartFilter) =>
  parts.filter(
    part =>
      (!prof || part.r === prof) &&
      (!type || part.t === type) &&
      (!stage || part.s === (stage === NO_STAGE ? '' : stage)) &&
      (!zone || zonesIn(part.z).includes(zone)) &&
      (!pack || part.pk.includes(pack)),
  );

/** What the parts can be filtered by. */
export function valuesOf(parts: readonly InclusionPart[]) {
  const [types, stages, zones, packs] = [new Set<string>(), new Set<string>(), new Set<string>(), new Set<string>()];
  for (const { t, s, z, pk } of parts) {
    types.add(t);
    stages.add(s);
    zones.add(z ?? '');
    for (const name of pk) packs.add(name);
  }
  const sorted = (values: Iterable<string>) => sortNatural([...new Set(values)].filter(Boolean), value => value);
  return {
    type: sorted(types),
    stage: sorted(stages),
    zone: sorted([...zones].flatMap(zonesIn)),
    pack: sorted(packs),
    hasFree: stages.has(''),
  };
}

/** Parts in the order of their numbers come by their stages; what has none is last. */
export function byStage(sorted: readonly InclusionPart[], { stage }: Pick<ReturnType<typeof valuesOf>, 'stage'>) {
  const places = new Map([...stage, ''].map((code, place) => [code, place]));
  const placeOf = ({ s }: InclusionPart) => places.get(s) ?? 0;
  return [...sorted].sort((a, b) => placeOf(a) - placeOf(b));
}

const RANGES = [/^\s*(\S+)\s+-\s+(\S+)\s*$/, /^\s*(\S+?)\s*\.\.\s*(\S+)\s*$/, /^\s*([^\s-]+)\s*-\s*([^\s-]+)\s*$/];

/** "A10..A20" or "10-20": the first and the last number. Null for a text, such as the beginning of a part's own number. */
export function rangeOf(typed: string, parts: readonly InclusionPart[]): [from: string, to: string] | null {
  const [, from = '', to = ''] = RANGES.map(form => form.exec(typed)).find(found => found) ?? [];
  if (!/\d/.test(from) || !/\d/.test(to)) return null;
  const text = foldTr(typed.trim());
  return parts.some(({ no }) => foldTr(String(no)).startsWith(text)) ? null : [from, to];
}
