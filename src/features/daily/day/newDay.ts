import type { DayRecord } from './records';

/** A day of which the phone knows nothing yet, with the crew and the kinds of work of another one. */
export function newDay(last: DayRecord, date: string): DayRecord {
  const absent = Object.entries(last.absent).map(([worker, periods]) => {
    return [worker, periods.filter(({ from, to }) => from <= date && date <= to)];
  });
  const hadCrew = Object.keys(last.worker_hours).length > 0;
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
    prev_crew: hadCrew ? { date: last.date, hours: last.worker_hours } : last.prev_crew,
  };
}
