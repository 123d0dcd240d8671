import type { AbsencePeriod } from '@/features/daily/day/records';
import { addDays, today, workday } from '../days';
import type { State } from '../state';
import { store } from '../store';

export type Absence = AbsencePeriod & { person_id: number; kind: 'sick' | 'leave' };

/** In working days from today. */
const SAMPLE: [person: number, kind: Absence['kind'], from: number, to: number, note?: string][] = [
  [105, 'leave', -62, -53],
  [116, 'sick', -38, -36],
  [110, 'leave', -14, -10],
  [104, 'sick', -1, 1, 'Krankschreibung liegt vor'],
  [109, 'leave', 3, 12],
];

export const absences = store((): Absence[] =>
  SAMPLE.map(([person_id, kind, from, to, note = '']) => {
    const day = (days: number) => workday(today(), days);
    return { person_id, kind, from: day(from), to: day(to), note };
  }),
);

export const absencesOf = (state: State, person_id: number, from: string, to = from) =>
  absences(state).filter(each => each.person_id === person_id && each.from <= to && each.to >= from);

/** Changes a single day; empty makes someone present. What lies around it stays. */
export function setAbsence(state: State, person_id: number, day: string, kind: Absence['kind'] | '') {
  const all = absences(state);
  for (const period of absencesOf(state, person_id, day)) {
    const rest = [
      { ...period, to: addDays(day, -1) },
      { ...period, from: addDays(day, 1) },
    ];
    all.splice(all.indexOf(period), 1, ...rest.filter(({ from, to }) => from <= to));
  }
  if (kind) all.push({ person_id, kind, from: day, to: day, note: '' });
}
