import type { DismantlingRow } from '@/features/dismantling/records';
import type { State } from '../state';
import { store } from '../store';
import { sum } from '../sum';
import { sizeOf } from './profiles';
import { sampleEntries } from './sample';

// entries(state, pid)          the log of a project, the oldest first
// kgByDay(state, pid)          what was taken down on each day

export type Entry = DismantlingRow & {
  /** The name of its photo, as `sendPhoto` knows it. */
  picture?: string;
};

/** What the library says to an entry; a weight that somebody has typed stays. */
export function weighed(entry: Entry): Entry {
  const { profile, len, qty, manual } = entry;
  const size = sizeOf(profile);
  const known = { lib: size?.name ?? '', undef: !size };
  const calculated = Math.round(((size?.kg ?? 0) * Number(len ?? 0) * Number(qty)) / 10) / 100;
  const kg = manual ? Number(entry.kg) : calculated;
  const hasDoubts = !size || !(kg > 0) || !!manual;
  return { ...entry, ...known, kg, kg_m: manual ? null : size?.kg, check: hasDoubts && !entry.checked };
}

/** The next number behind those that the log has given so far. */
export const nextPosition = (all: Entry[]) =>
  `D-${String(Math.max(0, ...all.map(({ pos }) => Number(/^D-(\d+)$/.exec(pos)?.[1] ?? 0))) + 1).padStart(3, '0')}`;

export const entries = store((_, pid: number) => {
  const all: Entry[] = [];
  for (const known of sampleEntries(pid)) {
    const number = { pos: nextPosition(all), pos_auto: !known.pos };
    all.push(weighed({ id: all.length + 1, ...number, by: 'Emre Çağlayan', at: `${known.d} 16:10:00`, ...known }));
  }
  return all;
});

export const amountOf = (some: Entry[]) => ({
  kg: Math.round(sum(some, ({ kg }) => kg) * 100) / 100,
  qty: sum(some, ({ qty }) => qty),
});

export function kgByDay(state: State, pid: number): Record<string, number> {
  const all = entries(state, pid);
  const days = [...new Set(all.map(({ d }) => d))];
  return Object.fromEntries(days.map(day => [day, amountOf(all.filter(({ d }) => d === day)).kg]));
}
