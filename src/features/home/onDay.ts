import { fmtD, isoWeekOf, weekday } from '@/core/dates';
import { t } from '@/core/texts';
import type { HomeData } from './records';

/**
 * The answer of an earlier day, for want of a line: its date is over, and so are its weather, its "good evening" and
 * what it calls "today".
 */
export function onDay<Home extends HomeData>(home: Home, loadedOn: string, now: string): Home {
  if (loadedOn >= now) return home;
  const hello = home.hello.replace(/^.*, /, '');
  // Other days are written in figures.
  const tasks = home.tasks.map(task => ({
    ...task,
    when: task.when && !/\d/.test(task.when) ? fmtD(loadedOn) : task.when,
  }));
  const kw = t('H{w}', { w: isoWeekOf(now).kw });
  return { ...home, hello, dow: weekday(now), date: fmtD(now), kw, weather: null, tasks };
}
