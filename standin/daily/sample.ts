import { crewOf } from '../people/people';
import type { State } from '../state';
import { addDays, today, workday } from '../steel/days';
import { AREAS, labelsOf, unitsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { weeksOf } from '../steel/weeks';
import type { Day } from './records';

/** Hours booked for an hour of the plan. */
const PACE = { shop: 0.92, site: 1.12 };

const LONGEST_DAY = 10;
/** Less than that isn't worth a day's trip. */
const SHORTEST_WEEK = 4;

/** The step that a foreman writes about, and who he is. */
const FOREMEN = {
  shop: { step: 'kay_ana', does: 'Geschweißt', saved_by: 'Jonas Reuter' },
  site: { step: 'mon_kal', does: 'Montiert', saved_by: 'Emre Çağlayan' },
};

/** As many days and people as the recorded progress took. The latest three days wait for approval. */
export function bookedDays(state: State, pid: number): Day[] {
  const steel = state.steel(pid);
  const yesterday = workday(today(), -1);
  const notes = notesOf(steel);
  const days = weeksOf(steel, unitsOf(steel)).flatMap(({ monday, earned }) =>
    AREAS.flatMap(area => {
      const dates = [0, 1, 2, 3, 4].map(day => addDays(monday, day)).filter(date => date <= yesterday);
      const hours = earned[area] * PACE[area];
      const crew = crewOf(state, pid, area);
      const heads = Math.min(crew.length, Math.ceil(hours / 8 / dates.length));
      if (!dates.length || !heads || hours < SHORTEST_WEEK) return [];
      // Quarters of an hour.
      const each = Math.min(LONGEST_DAY, Math.ceil((4 * hours) / heads / dates.length) / 4);
      const worker_hours = Object.fromEntries(crew.slice(0, heads).map(({ person_id }) => [person_id, each]));
      return dates.map((work_date): Day => {
        const { saved_by } = FOREMEN[area];
        const isApproved = work_date < workday(yesterday, -2);
        return {
          work_date,
          area,
          ...(isApproved ? { status: 'approved', approved_by: 'Markus Brandstätter' } : { status: 'saved' }),
          saved_at: `${work_date} 16:50`,
          saved_by,
          note: notes.get(`${work_date} ${area}`) ?? '',
          worker_hours: { ...worker_hours },
        };
      });
    }),
  );
  return days.sort((a, b) => (a.work_date < b.work_date ? -1 : 1));
}

/** "Montiert: ST-8, ST-9", by day and area. */
function notesOf(steel: Steel) {
  const labels = labelsOf(steel);
  const notes = new Map<string, string>();
  for (const { step_key, work_date, group_id, position_id } of steel.changes) {
    const area = AREAS.find(each => FOREMEN[each].step === step_key);
    if (!area) continue;
    const key = `${work_date} ${area}`;
    const before = notes.has(key) ? `${notes.get(key)}, ` : `${FOREMEN[area].does}: `;
    notes.set(key, before + labels.get(group_id ?? position_id ?? ''));
  }
  return notes;
}
