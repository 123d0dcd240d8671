import { nowHM, today } from '@/core/dates';

/** The server's day as it was loaded; the phone's own once that is later: a form may stand open overnight. */
export const latestDay = (loaded: string, now = today()) => (loaded > now ? loaded : now);

/** The day and, if given, the time of an inspection as they are sent. Empty stands for the moment of saving. */
export function whenStamp({ d, t }: { d: string; t: string }, today: string, now = nowHM()): string {
  return d === today && (!t || t === now) ? '' : `${d} ${t || '12:00'}`;
}
