import { isDay } from '@/core/dates';
import { toNumber } from '@/core/figures';
import type { Fault } from '@/core/server/webDict';
import { timeParse } from '@/shared/forms/calendar/when';
import type { ChecklistRecord } from '../checklist/records';

export type MeetingStep = 'kickoff' | 'weekly';

/** The first meeting has a date, the weekly one a weekday from 1 for Monday, and may be off. */
export type MeetingForm = { date: string; on: boolean; dow: number; time: string; teams: string };

const DAYS = [1, 2, 3, 4, 5, 6, 7];

export function meetingOf(step: MeetingStep, { kickoff, weekly }: ChecklistRecord): MeetingForm {
  if (step === 'kickoff') {
    const { meeting_date, meeting_time, teams_url } = kickoff ?? {};
    return {
      date: (meeting_date ?? '').slice(0, 10),
      on: true,
      dow: 1,
      time: (meeting_time ?? '').slice(0, 5),
      teams: teams_url ?? '',
    };
  }
  const { on, dow, time, teams } = weekly ?? {};
  const day = DAYS.find(day => day === Number(dow)) ?? 1;
  return { date: '', on: toNumber(on) !== 0, dow: day, time: time || '09:00', teams: teams ?? '' };
}

const LINK_MAX = 500;

/** As it is sent. A sign beyond the common ones counts as one. */
export const linkOf = (text: string) => [...text.trim()].slice(0, LINK_MAX).join('');

export function meetingFault(step: MeetingStep, { date, time, teams }: MeetingForm): Fault | null {
  if (step === 'kickoff' && !date) return ['common.required'];
  if ((step === 'kickoff' && !isDay(date)) || timeParse(time) === null) return ['yn.e.rep'];
  return teams.trim() && !/^https:\/\//i.test(teams.trim()) ? ['ae.mt.teams'] : null;
}

export function meetingBody(step: MeetingStep, { date, on, dow, time, teams }: MeetingForm) {
  const common = { time: timeParse(time) ?? '', teams: linkOf(teams) };
  return step === 'kickoff' ? { date, ...common } : { on: on ? 1 : 0, dow, ...common };
}

/** The first meeting in the list of all; undefined until it is there. */
export const meetingHref = (pid: number, { kickoff }: ChecklistRecord) =>
  pid > 0 && toNumber(kickoff?.id) > 0 ? (`/meetings.php?pid=${pid}#m${toNumber(kickoff?.id)}` as const) : undefined;
