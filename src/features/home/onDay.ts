import { fmtD, isoWeekOf, weekday } from '@/core/dates';
import { t } from '@/core/texts';
import type { HomeData } from './records';

/** The answer of an earlier day, for want of a line: its date is over, and so are its weather and its "good evening". */
export function onDay<Home extends HomeData>(home: Home, loadedOn: string, now: string): Home {
  if (loadedOn >= now) return home;
  const hello = home.hello.replace(/^.*, /, '');
  return { ...home, hello, dow: weekday(now), date: fmtD(now), kw: t('H{w}', { w: isoWeekOf(now).kw }), weather: null };
}
