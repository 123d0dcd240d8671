import { useState } from 'react';
import { ownWork } from '@/core/session/ownWork';
import type { DiaryNote, DiaryWeek } from './records';
import { openingDay } from './rules';

/** By draft: for which day a note is being written. */
export const noteDays = ownWork('', 'diary day');

export const draftOf = (kind: DiaryNote['kind'], pid: number, { yr, kw }: Pick<DiaryWeek, 'yr' | 'kw'>) =>
  `diary ${kind} ${pid} ${yr} ${kw}`;

/** What was written on Saturday is not stored for Sunday, also when the app was closed meanwhile. */
export const dayInHand = (pid: number, week: DiaryWeek) =>
  noteDays(draftOf('n', pid, week)).read() || noteDays(draftOf('a', pid, week)).read();

/**
 * The day on screen. It stays whatever colleagues write, but whoever was at work on today begins the next morning on the
 * new day, unless something is still open (`isHeld`).
 */
export function useDay(week: DiaryWeek, wanted: string, isHeld: boolean) {
  const { days, today } = week;
  const open = (date: string) => ({ date, since: today });
  const [{ date, since }, put] = useState(() => open(openingDay(week, wanted)));
  const isOver = date === since && today !== since && days.some(day => day.date === today);
  if (isOver && !isHeld) put(open(today));
  return [date, (next: string) => put(open(next))] as const;
}
