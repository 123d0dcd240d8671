import { fmtDM } from '@/core/dates';
import { asNumber, toNumber } from '@/core/figures';
import type { Area } from '@/steel/records';
import { isWeekend } from '../../timesheet/timesheetModel';
import type { DailyWeek, WeekBulkBody, WeekWorker } from '../records';
import { datesOf } from '../weekRows';

const MOST_HOURS = 16;

/** An area, and in a workshop of several companies one of them. */
export type Place = { area: Area; site: string };

/** Hours typed for someone's day, and those that its user saw. An emptied one has none. */
type Typed = {
  worker: string;
  date: string;
  hours: number | '';
  old: number;
  /** What was sent before: without an answer, any of it may be stored. */
  sent?: readonly number[];
};

/** By worker and date. */
export type Hours = Record<string, Typed>;

export const cellId = (worker: string, date: string) => `${worker} ${date}`;

export const areasOf = ({ can_bulk }: DailyWeek) => (['shop', 'site'] as const).filter(area => can_bulk?.[area]);

export const companiesOf = ({ sites }: DailyWeek, area?: Area) => (area === 'shop' && sites.length > 1 ? sites : []);

/** Where the hours are entered: as chosen, as far as that may be. */
export function placeIn(week: DailyWeek, chosen: Partial<Place>): Place | null {
  const areas = areasOf(week);
  const area = areas.find(each => each === chosen.area) ?? areas[0];
  const sites = companiesOf(week, area);
  const site = [chosen.site, week.my_site].find(each => each && sites.includes(each)) ?? sites[0] ?? '';
  return area ? { area, site } : null;
}

export const crewIn = ({ team, sites }: DailyWeek, { area, site }: Place): WeekWorker[] =>
  team.filter(worker => (!worker.area || worker.area === area) && (!site || (worker.site || sites[0]) === site));

/** Days that are booked piece by piece, or approved. */
export const lockedIn = (week: DailyWeek, { area, site }: Place) =>
  (site ? week.bulk_locked_site[site] : week.bulk_locked[area]) ?? [];

export const openDays = (week: DailyWeek, place: Place) =>
  datesOf(week).filter(date => date <= week.today && !lockedIn(week, place).includes(date));

/** Null when there are none. */
export const storedAt = ({ bulk }: DailyWeek, { area }: Place, worker: string, date: string) =>
  asNumber(bulk[area]?.[worker]?.[date]);

/** What someone has worked on a day besides, in records that this table doesn't hold. */
export const elsewhereAt = (week: DailyWeek, place: Place, worker: string, date: string) =>
  Math.max(0, toNumber(week.worked[worker]?.[date]) - toNumber(storedAt(week, place, worker, date)));

export const absenceAt = ({ absent }: DailyWeek, worker: string, date: string) =>
  absent[worker]?.find(({ from, to }) => from <= date && date <= to);

/** What counts of the hours someone types. */
export const dayHours = (hours: number | '') => (hours === '' ? '' : Math.min(MOST_HOURS, Math.max(0, hours)));

export function withHours(
  typed: Hours,
  week: DailyWeek,
  place: Place,
  worker: string,
  date: string,
  hours: number | '',
) {
  const id = cellId(worker, date);
  const { [id]: known, ...others } = typed;
  const stored = toNumber(storedAt(week, place, worker, date));
  if (Number(hours) === stored && !known?.sent) return others;
  return { ...others, [id]: { ...known, worker, date, hours, old: known?.old ?? stored } };
}

/** The same hours once they are on their way. */
export const sentIn = (typed: Hours): Hours =>
  Object.fromEntries(
    Object.entries(typed).map(([id, cell]) => [id, { ...cell, sent: [...(cell.sent ?? []), toNumber(cell.hours)] }]),
  );

/** Everyone's open working days get a usual day, unless he has hours anywhere or was away. */
export function filled(typed: Hours, week: DailyWeek, place: Place): Hours {
  let next = typed;
  for (const { worker_id: worker } of crewIn(week, place)) {
    for (const date of openDays(week, place)) {
      const hours = typed[cellId(worker, date)]?.hours ?? storedAt(week, place, worker, date);
      if (isWeekend(date) || toNumber(hours) || elsewhereAt(week, place, worker, date)) continue;
      if (absenceAt(week, worker, date)) continue;
      next = withHours(next, week, place, worker, date, 8);
    }
  }
  return next;
}

/**
 * Lays what was typed over the newest week. `taken` has someone else changed meanwhile, `closed` can't be entered this way
 * any more.
 */
export function overWeek(newest: DailyWeek, place: Place, typed: Hours) {
  const days = openDays(newest, place);
  const crew = new Set(crewIn(newest, place).map(({ worker_id }) => worker_id));
  const isOpen = ({ worker, date }: Typed) => crew.has(worker) && days.includes(date);
  const all = Object.values(typed);
  const isKnown = ({ worker, date, hours, old, sent = [] }: Typed) =>
    [old, toNumber(hours), ...sent].includes(toNumber(storedAt(newest, place, worker, date)));
  return {
    closed: all.filter(each => !isOpen(each)),
    taken: all.filter(each => isOpen(each) && !isKnown(each)),
  };
}

/** Hours that go over a colleague's, now that their user has seen those. */
export const asSeenIn = (newest: DailyWeek, place: Place, typed: Hours): Hours =>
  Object.fromEntries(
    Object.entries(typed).map(([id, cell]) => [
      id,
      { ...cell, old: toNumber(storedAt(newest, place, cell.worker, cell.date)) },
    ]),
  );

/** Who has hours though he was away. */
export const awayIn = (newest: DailyWeek, place: Place, typed: Hours): string[] =>
  cellNames(
    newest,
    Object.entries(gridOf(newest, place, typed)).flatMap(([worker, days]) =>
      Object.keys(days).flatMap(date => (days[date] && absenceAt(newest, worker, date) ? { worker, date } : [])),
    ),
  );

/** The whole grid: the server takes a missing cell for an emptied one. */
export const gridOf = (newest: DailyWeek, place: Place, typed: Hours): WeekBulkBody['hours'] =>
  Object.fromEntries(
    crewIn(newest, place).map(({ worker_id: worker }) => {
      const hoursOn = (date: string) =>
        toNumber(typed[cellId(worker, date)]?.hours ?? storedAt(newest, place, worker, date));
      return [worker, Object.fromEntries(openDays(newest, place).map(date => [date, hoursOn(date)]))];
    }),
  );

/** "Radu Ionescu 30.12." for each cell. */
export function cellNames({ team }: DailyWeek, cells: readonly Pick<Typed, 'worker' | 'date'>[]): string[] {
  const names = new Map(team.map(({ worker_id, name }) => [worker_id, name]));
  return cells.map(({ worker, date }) => `${names.get(worker) || worker} ${fmtDM(date)}`);
}

/** What is left once some of it is stored: cells typed anew since, over what was sent. */
export const leftAfter = (typed: Hours, sent: Hours): Hours =>
  Object.fromEntries(
    Object.entries(typed).flatMap(([id, cell]) => {
      const stored = sent[id];
      if (stored === cell) return [];
      return [[id, stored ? { ...cell, old: toNumber(stored.hours) } : cell]];
    }),
  );
