import { useRef } from 'react';
import { today } from '@/core/dates';

/** What is spent has a day up to today; what is only expected may have any. */
export const spentOn = (kind: string, day: string) => (kind === 'actual' && day > today() ? today() : day);

/** For the calendar of such a day. */
export const lastDay = (kind: string) => (kind === 'actual' ? { max: today() } : undefined);

/** The day that a cost gets with its kind. Who goes back to a cost that is still to come finds its day again. */
export function useDayOf(day: string) {
  const moved = useRef({ from: '', to: '' });
  return (kind: string) => {
    const to = spentOn(kind, day);
    if (to !== day) moved.current = { from: day, to };
    return kind === 'expected' && day === moved.current.to ? moved.current.from : to;
  };
}
