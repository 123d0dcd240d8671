import { isDay } from '../dates';

type Dated = { today?: unknown };

/**
 * An answer of an earlier day as it reads on the day `now`: what it calls `today`, itself or in one of its records, is
 * over. All else in it stays as the server has said it, also the time of day that belonged to it.
 */
export function ofToday<T>(answer: T, now: string): T {
  if (Array.isArray(answer)) return answer;
  const fields = Object.entries((answer ?? {}) as Record<string, Dated | null>).flatMap(([name, value]) => {
    if (name === 'today') return isOver(value, now) ? [[name, now]] : [];
    return isOver(value?.today, now) ? [[name, { ...value, today: now }]] : [];
  });
  return fields.length ? { ...answer, ...Object.fromEntries(fields) } : answer;
}

const isOver = (day: unknown, now: string) => isDay(day) && (day as string) < now;
