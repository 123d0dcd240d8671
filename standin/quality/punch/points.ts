import type { PunchItem } from '@/features/quality/punch/records';
import { today, workday } from '../../days';
import type { State } from '../../state';
import { labelsOf } from '../../steel/figures';
import { store } from '../../store';
import { POINTS } from './sample';

/** What remains to be done, in the order in which it was entered. */
export const punchPoints = store((state, pid: number): PunchItem[] => {
  const steel = state.steel(pid);
  const marks = new Map([...labelsOf(steel)].map(([id, label]) => [label, id]));
  return (POINTS[pid] ?? []).map(({ since, due, part = '', photos = [], ...known }, i) => {
    const id = part && marks.get(part);
    const kind = steel.groups.some(group => group.id === id) ? 'group' : 'pos';
    const done = known.done ? { done_by: 'Emre Çağlayan', done_at: `${workday(today(), since + 6)} 15:10` } : {};
    return {
      key: `punch:${i + 1}`,
      id: i + 1,
      no: i + 1,
      src: 'punch',
      cat: 'B',
      unit: id ? `${kind}:${id}` : '',
      deadline: due === undefined ? '' : workday(today(), due),
      created_by: 'Markus Brandstätter',
      created_at: `${workday(today(), since)} 09:40`,
      photos,
      ...done,
      ...known,
    };
  });
});

const last = store((state, pid: number) => ({ no: punchPoints(state, pid).length }));

/** The number of a new one. None is given twice: printed records name them. */
export function nextPoint(state: State, pid: number) {
  const given = last(state, pid);
  given.no = Math.max(given.no, ...punchPoints(state, pid).map(({ no }) => Number(no))) + 1;
  return given.no;
}

export const openPoints = (state: State, pid: number) => punchPoints(state, pid).filter(({ done }) => !done).length;
