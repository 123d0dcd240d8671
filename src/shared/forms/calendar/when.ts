/** The last day that can be chosen, and the phone's clock: on that day nothing lies later than now. */
export type Latest = { day: string; time: string };

/** A moment in the form of records: "2030-05-03 14:07". */
export const momentAt = (day: string, time: string, latest: Latest) =>
  `${day} ${day === latest.day && time > latest.time ? latest.time : time}`;

const QUARTER = 15;
const LAST_QUARTER = 24 * 60 - QUARTER;

/** Moves a time of day by so many minutes, from quarter to quarter of an hour and never into another day. */
export function stepTime(time: string, minutes: number): string {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  const nearest = Math.round((hour * 60 + minute) / QUARTER) * QUARTER;
  const moved = Math.min(LAST_QUARTER, Math.max(0, nearest + minutes));
  return [Math.floor(moved / 60), moved % 60].map(part => String(part).padStart(2, '0')).join(':');
}
