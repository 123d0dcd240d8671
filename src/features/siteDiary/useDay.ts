import { useState } from 'react';
import { drafts, NOTHING } from '@/core/formMemory';
import { keptNames, waitingWork } from '@/core/session/keptWork';
import { ownWork, userId } from '@/core/session/ownWork';
import type { DiaryNote, DiaryWeek } from './records';
import { openingDay } from './rules';

/** By draft: for which day a note is being written. */
export const noteDays = ownWork('', 'diary day');

const draftOf = (kind: DiaryNote['kind'], pid: number, { yr, kw }: Pick<DiaryWeek, 'yr' | 'kw'>) =>
  `diary ${kind} ${pid} ${yr} ${kw}`;

const ownDraft = (shared: string, date: string) => `${shared} ${date}`;

/** As `useRecordForm` names its draft of a new record. */
const memoryOf = (name: string) => drafts(`${name} new`).read();

/** Also while nobody has answered yet. */
function isWaiting(name: string) {
  const { waits, sentFrom } = memoryOf(name);
  return !!(waits || sentFrom);
}

/** What is typed goes along to another day of the week. What waits for a line stays, and that day has a draft of its own. */
export function draftFor(kind: DiaryNote['kind'], pid: number, week: DiaryWeek, date: string): string {
  const shared = draftOf(kind, pid, week);
  const own = ownDraft(shared, date);
  return noteDays(own).read() || (isWaiting(shared) && noteDays(shared).read() !== date) ? own : shared;
}

/** What was written on Saturday is not stored for Sunday, also when the app was closed meanwhile. */
export const dayInHand = (pid: number, week: DiaryWeek) =>
  (['n', 'a'] as const)
    .map(kind => draftOf(kind, pid, week))
    .flatMap(shared => [shared, ...week.days.map(({ date }) => ownDraft(shared, date))])
    .filter(name => memoryOf(name) !== NOTHING && !isWaiting(name))
    .map(name => noteDays(name).read())
    .find(Boolean) ?? '';

/**
 * The day of a hindrance that was half written when the app was closed. The form opens with it on whatever day its user
 * looks for it: no page shows what a closed sheet holds.
 */
export function hindranceInHand(pid: number, { days }: DiaryWeek) {
  const begun = keptNames().filter(name => !waitingWork.read()[name]);
  const isBegun = (date: string) =>
    begun.some(name => name.startsWith(`form ${userId()} diary hindrance ${pid} ${date} new`));
  return days.find(({ date }) => isBegun(date))?.date;
}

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
