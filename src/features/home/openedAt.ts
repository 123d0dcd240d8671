import { addDays, fmtDM, nowHM, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';

/** When a page was opened: the time of day for today and yesterday, else the day. */
export function openedAt(at: number, now: Date): string {
  const time = new Date(at);
  const day = today(time);
  if (day === today(now)) return wt('hm.today_at', { t: nowHM(time) });
  if (day === addDays(today(now), -1)) return wt('hm.yesterday_at', { t: nowHM(time) });
  return fmtDM(day);
}
