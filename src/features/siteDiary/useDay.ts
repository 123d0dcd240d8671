import { useState } from 'react';
import type { DiaryWeek } from './records';
import { openingDay } from './rules';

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
