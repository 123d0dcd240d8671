import type { DayRecord } from './records';

/**
 * A day of which the phone knows nothing yet, with the kinds of work of another one. Its crew is that of the day before it,
 * also of one that still waits to be sent.
 */
export function newDay(last: DayRecord, date: string, waiting: readonly Crew[]): DayRecord {
  const absent = Object.entries(last.absent).map(([worker, periods]) => {
    return [worker, periods.filter(({ from, to }) => from <= date && date <= to)];
  });
  let { prev_crew } = last;
  for (const crew of [{ date: last.date, hours: last.worker_hours }, ...waiting]) {
    const isLater = crew.date < date && crew.date >= (prev_crew?.date ?? '');
    if (isLater && Object.keys(crew.hours).length) prev_crew = crew;
  }
  return {
    ...last,
    date,
    day: null,
    entries: [],
    progressed: [],
    day_total: null,
    erp_cover: null,
    worker_hours: {},
    absent: Object.fromEntries(absent),
    busy: {},
    prev_crew,
  };
}

type Crew = NonNullable<DayRecord['prev_crew']>;
