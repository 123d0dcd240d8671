import { nowHM } from '@/core/dates';

/** The day and, if given, the time of an inspection as they are sent. Empty stands for the moment of saving. */
export function whenVal({ d, t }: { d: string; t: string }, today: string, now = nowHM()): string {
  return d === today && (!t || t === now) ? '' : `${d} ${t || '12:00'}`;
}
