import { addDays, mondayOf, today } from '../days';
import { HALL } from '../sample/projects';
import type { Meeting } from './meetings';

const TEAM = [2, 3, 7, 11];

type Row = [kind: Meeting['kind'], weeks: number, closed: boolean, rest?: Partial<Meeting>];

/** On the Tuesdays of the weeks from this one. */
const ROWS: Row[] = [
  ['kickoff', -44, true, { time: '10:00', people: [1, ...TEAM, 12] }],
  ['client', -6, true, { time: '14:00', people: [2] }],
  ['weekly', -2, true],
  ['weekly', -1, true],
  ['weekly', 0, false],
  ['coord', 1, false, { time: '13:30', people: [2, 3], risk: 1 }],
];

export const sampleMeetings = (pid: number): Meeting[] =>
  (pid === HALL ? ROWS : []).map(([kind, weeks, closed, rest], i) => {
    const date = addDays(mondayOf(today()), 7 * weeks + 1);
    return {
      ...{ id: i + 1, no: `B-${String(i + 1).padStart(2, '0')}`, kind, date, time: '09:00', teams: '', people: TEAM },
      ...{ created_by: 'Markus Brandstätter', created_at: `${addDays(date, -5)} 08:15`, closed },
      ...rest,
    };
  });
