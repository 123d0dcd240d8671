import { personWith } from '../people/people';
import { workshopsOf } from '../setup/workshops';
import type { State } from '../state';
import { siteOf, sitesOf } from './crews';
import { days } from './days';
import type { Day } from './records';

/** Hours of records that there are no more go to those that there are now. */
export function setWorkshops(state: State, pid: number, companies: string[]) {
  const all = days(state, pid);
  workshopsOf(state, pid).splice(0, Number.POSITIVE_INFINITY, ...companies);
  const sites = sitesOf(state, pid);
  const homeOf = (worker: string) => {
    const person = personWith(state, worker);
    return person ? siteOf(sites, 'shop', person) : (sites[0] ?? '');
  };
  for (const day of all.splice(0)) {
    if (day.area === 'site' || (sites.length ? sites.includes(day.site) : !day.site)) {
      add(all, day);
      continue;
    }
    const homes = new Set(Object.keys(day.worker_hours).map(homeOf));
    for (const [i, site] of [...(homes.size ? homes : [sites[0] ?? ''])].entries()) {
      const isHere = (worker: string) => homeOf(worker) === site;
      add(all, {
        ...day,
        site,
        note: i ? '' : day.note,
        worker_hours: Object.fromEntries(Object.entries(day.worker_hours).filter(([worker]) => isHere(worker))),
        entries: day.entries.filter(({ worker_id }) => isHere(worker_id)),
      });
    }
  }
}

/** Two records that have become one wait for approval, unless both had it. */
function add(all: Day[], day: Day) {
  const { work_date, area, site, sub, worker_hours, entries } = day;
  const known = all.find(
    each => each.work_date === work_date && each.area === area && each.site === site && each.sub === sub,
  );
  if (!known) return all.push(day);
  for (const [worker, hours] of Object.entries(worker_hours)) {
    known.worker_hours[worker] = (known.worker_hours[worker] ?? 0) + hours;
  }
  known.entries.push(...entries);
  known.note = [known.note, day.note].filter(Boolean).join('\n');
  known.bulk &&= day.bulk;
  if (day.status === 'saved') Object.assign(known, { status: 'saved', approved_by: undefined });
}
