import { stamp } from '@/core/dates';
import { t } from '@/core/texts';

/** The last day that can be chosen, and the phone's clock: on that day nothing lies later than now. */
export type Latest = { day: string; time: string };

/** A moment in the form of records: "2030-05-03 14:07". */
export const momentAt = (day: string, time: string, latest: Latest) =>
  `${day} ${day === latest.day && time > latest.time ? latest.time : time}`;

/**
 * When it happened, in a form that may be finished the next morning: the moment that was chosen, else that of the first
 * entry. `begun` is proposed (`useDraft`).
 */
export type Moment = { when: string; begun?: string };

export const momentOf = ({ when, begun }: Moment) => stamp(when || begun);

export const chosenMoment = (when: string): Moment => ({ when, begun: stamp('') });

const HOUR_MS = 3_600_000;

/** For a `WhenRow`: for an hour it is still "now". */
export const shownMoment = ({ when, begun = '' }: Moment, now = new Date()) =>
  when || (begun < stamp('', new Date(now.getTime() - HOUR_MS)) ? begun : '');

const QUARTER = 15;
const LAST_QUARTER = 24 * 60 - QUARTER;

/** Moves a time of day by so many minutes, from quarter to quarter of an hour and never into another day. */
export function stepTime(time: string, minutes: number): string {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  const nearest = Math.round((hour * 60 + minute) / QUARTER) * QUARTER;
  const moved = Math.min(LAST_QUARTER, Math.max(0, nearest + minutes));
  return [Math.floor(moved / 60), moved % 60].map(part => String(part).padStart(2, '0')).join(':');
}

/** A typed time of day: 9, 930, 9.30 and 9:30 all have their hour. Empty for an empty text, null for what is no time. */
export function timeParse(text: string): string | null {
  const typed = text.replace(/\s/g, '');
  if (!typed) return '';
  const [, hour = '', minute = '00'] = /^(\d{1,2})(?:[:.,h]?(\d{2}))?$/.exec(typed) ?? [];
  return hour && Number(hour) < 24 && Number(minute) < 60 ? `${hour.padStart(2, '0')}:${minute}` : null;
}

/** Fails with a message for the first `TimeField` that holds no time; empty ones pass. */
export function timeCheck(rows: readonly (readonly [label: string, time: string | null | undefined])[]) {
  const wrong = rows.find(([, time]) => timeParse(time ?? '') === null);
  if (wrong) throw new Error(t('Geçerli bir saat yazın: {f}', { f: wrong[0] }));
}
