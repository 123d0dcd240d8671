import type { Area } from '@/steel/records';
import { addDays, today, workday } from '../days';
import { sampleEntries } from '../dismantling/sample';
import { absencesOf } from '../people/absences';
import { crewOf, people } from '../people/people';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import { AREAS, unitsOf } from '../steel/figures';
import { weeksOf } from '../steel/weeks';
import { makerOf, siteOf, sitesOf } from './crews';
import type { Day, Job, Shift } from './records';
import { job, jobFinder, notesOf, split } from './sampleJobs';

/** Hours booked for an hour of the plan. */
const PACE = { shop: 0.92, site: 1.12 };

const LONGEST_DAY = 10;
/** Less than that isn't worth a day's trip. */
const SHORTEST_WEEK = 4;

/** By area, and by company where the workshop has two. */
const FOREMEN: Record<string, string> = {
  shop: 'Jonas Reuter',
  tavik_tr: 'Kemal Sarıoğlu',
  site: 'Emre Çağlayan',
};

const FIRST_WORK = job('Musterknoten und Schablonen');
const DISMANTLING = job('Altes Vordach abbauen', { type_key: '_demontaj' });
const UNLOADING = job('Hilfe beim Abladen');

/** Who has worked a few hours more elsewhere, one working day before yesterday. */
const HELPERS: Record<number, { area: Area; id: number; hours: number }> = {
  [HALL]: { area: 'site', id: 101, hours: 5 },
  12: { area: 'shop', id: 110, hours: 3 },
};

/** Writes one record for each company that has people there. The latest three days wait for approval. */
function recorder(state: State, pid: number) {
  const steel = state.steel(pid);
  const yesterday = workday(today(), -1);
  const sites = sitesOf(state, pid);
  const notes = notesOf(steel);
  const jobsOn = jobFinder(steel);

  return (work_date: string, area: Area, crew: Shift[], work?: Job, sub = ''): Day[] => {
    const places = new Set(crew.map(([person]) => siteOf(sites, area, person)));
    return [...places].map((site, i): Day => {
      const own = crew.filter(([person]) => siteOf(sites, area, person) === site);
      const isOwn = ({ item_id }: Job) => !site || makerOf(sites, item_id) === site;
      const isApproved = work_date < workday(yesterday, -2);
      // The last one of yesterday hasn't been asked yet what he did.
      const asked = work_date === yesterday && own.length > 1 ? own.slice(0, -1) : own;
      return {
        work_date,
        area,
        site,
        sub,
        ...(isApproved ? { status: 'approved', approved_by: 'Markus Brandstätter' } : { status: 'saved' }),
        saved_at: `${work_date} 16:50`,
        saved_by: FOREMEN[site] ?? FOREMEN[area] ?? '',
        note: (!work && !i && notes.get(`${work_date} ${area}`)) || '',
        worker_hours: Object.fromEntries(own.map(([{ worker_id }, hours]) => [worker_id, hours])),
        entries: split(asked, work ? [work] : jobsOn(work_date, area, isOwn)),
      };
    });
  };
}

type Recorder = ReturnType<typeof recorder>;

/** As many days and people as the recorded progress took, and what came on top. */
export function bookedDays(state: State, pid: number): Day[] {
  const steel = state.steel(pid);
  const yesterday = workday(today(), -1);
  const record = recorder(state, pid);
  const days = weeksOf(steel, unitsOf(steel)).flatMap(({ monday, earned }) =>
    AREAS.flatMap(area => {
      const dates = [0, 1, 2, 3, 4].map(day => addDays(monday, day)).filter(date => date <= yesterday);
      const hours = earned[area] * PACE[area];
      const crew = crewOf(state, pid, area);
      const heads = Math.min(crew.length, Math.ceil(hours / 8 / dates.length));
      if (!dates.length || !heads || hours < SHORTEST_WEEK) return [];
      // Quarters of an hour.
      const each = Math.min(LONGEST_DAY, Math.ceil((4 * hours) / heads / dates.length) / 4);
      return dates.flatMap(date => {
        const there = crew.filter(({ person_id }) => !absencesOf(state, person_id, date).length).slice(0, heads);
        // Whoever opens yesterday finds a usual day.
        const shifts = there.map((person): Shift => [person, date === yesterday ? 8 : each]);
        return record(date, area, shifts);
      });
    }),
  );
  if (pid === HALL && days[0]) days.push(...extraDays(state, record, days[0].work_date));
  addHelper(state, pid, days);
  return days.sort((a, b) => (a.work_date < b.work_date ? -1 : 1));
}

const shiftsOf = (state: State, ids: number[], hours: number) =>
  people(state).flatMap((person): Shift[] => (ids.includes(person.person_id) ? [[person, hours]] : []));

/** A day a week before the drawings were released, by people who have left since, and two of extra work. */
function extraDays(state: State, record: Recorder, first: string): Day[] {
  const dismantling = new Set(sampleEntries(HALL).map(({ d }) => d));
  const extra = [...dismantling].flatMap(date =>
    record(date, 'site', shiftsOf(state, [103, 120], 4), DISMANTLING, 'NT-02'),
  );
  for (let date = addDays(first, -5); date > addDays(today(), -365); date = addDays(date, -7)) {
    extra.push(...record(date, 'shop', shiftsOf(state, [124, 125], 8), FIRST_WORK));
  }
  return extra;
}

function addHelper(state: State, pid: number, days: Day[]) {
  const helper = HELPERS[pid];
  const host = days.find(day => day.area === helper?.area && day.work_date === workday(today(), -2));
  if (!helper || !host) return;
  const [shift] = shiftsOf(state, [helper.id], helper.hours);
  if (!shift) return;
  host.worker_hours[shift[0].worker_id] = helper.hours;
  host.entries.push(...split([shift], [UNLOADING]));
}
