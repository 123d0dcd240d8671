import { toNumber } from '@/core/figures';
import type { PartStep, PartWorkEntry } from '../records';

/** What was worked on the part on one day in one area. */
export type WorkDay = {
  date: string;
  area: string;
  hours: number;
  /** The hours of each by name. */
  people: Map<string, number>;
  /** Keys, joined by commas. */
  steps: string;
};

export function workDays(work: readonly PartWorkEntry[]): WorkDay[] {
  const days = new Map<string, WorkDay>();
  for (const { date, area, name, hours, step } of work) {
    const key = `${date} ${area}`;
    const day = days.get(key) ?? { date, area, hours: 0, people: new Map(), steps: '' };
    days.set(key, day);
    day.hours += toNumber(hours);
    day.people.set(name, (day.people.get(name) ?? 0) + toNumber(hours));
    day.steps += `,${step ?? ''}`;
  }
  return [...days.values()];
}

/** Reads the names of step keys that are joined by commas. */
export function stepNames(steps: readonly PartStep[]) {
  const names = new Map(steps.map(({ key, name }) => [key, name]));
  return (keys?: string | null) =>
    [...new Set(keys?.split(','))]
      .filter(Boolean)
      .map(key => names.get(key) ?? key)
      .join(', ');
}
