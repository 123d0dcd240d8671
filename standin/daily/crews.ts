import type { DayCrewMaps, DayWorker } from '@/features/daily/day/records';
import type { Area } from '@/steel/records';
import { absencesOf } from '../people/absences';
import { crewOf, memberIn, people } from '../people/people';
import { type Person, tradeIn } from '../people/records';
import { workshopsOf } from '../setup/workshops';
import type { State } from '../state';
import type { Day } from './records';

/** The companies whose workshops share a project, each with records of its own; none where there is only one. */
export function sitesOf(state: State, pid: number): string[] {
  const workshops = workshopsOf(state, pid);
  return workshops.length > 1 ? [...workshops].sort() : [];
}

/** In whose records someone stands. */
export const siteOf = (sites: string[], area: Area, { employer }: Person) =>
  area === 'site' || !sites.length ? '' : sites.includes(employer) ? employer : (sites[0] ?? '');

/** Which of the companies makes a part: they take turns. */
export const makerOf = (sites: string[], id: string) => sites[Number(id.replace(/\D/g, '')) % sites.length] ?? '';

/** Who can be booked in the records of an area and company, and who has been in these days all the same. */
export function teamOf(state: State, pid: number, area: Area, site: string, booked: Day[] = []): Person[] {
  const sites = sitesOf(state, pid);
  const crew = crewOf(state, pid, area).filter(person => siteOf(sites, area, person) === site);
  const seen = new Set(booked.flatMap(({ worker_hours }) => Object.keys(worker_hours)));
  const others = people(state).filter(person => seen.has(person.worker_id) && !crew.includes(person));
  return [...crew, ...others];
}

/** As the app gets them. */
export const workerOf =
  (pid: number, lang?: string) =>
  (person: Person): DayWorker => {
    const { worker_id, person_id, name, trade, employer } = person;
    return {
      worker_id,
      name,
      trade,
      trade_name: tradeIn(lang, trade),
      site: employer === 'sub' ? '' : employer,
      inactive: !memberIn(person, pid),
      // People of subcontractors aren't in the register.
      person_id: employer === 'sub' ? undefined : person_id,
    };
  };

/** By worker, for those who are away some time. */
export const absentIn = (state: State, team: Person[], from: string, to = from): DayCrewMaps['absent'] =>
  Object.fromEntries(
    team.flatMap(({ worker_id, person_id }) => {
      const away = absencesOf(state, person_id, from, to);
      return away.length ? [[worker_id, away]] : [];
    }),
  );
