import { daysBetween } from '@/core/dates';
import type { Fault } from '@/core/server/webDict';
import type { DateArea, DatesRecord, SetupMilestone } from './records';

export const DATE_AREAS: DateArea[] = ['plan', 'shop', 'site'];
export const CAUSES = ['customer', 'internal', 'supplier', 'other'];

/** By name: "plan_start", "site_end", "act", "cause", "note", and "ms KEY" for a milestone. */
export type DatesForm = Record<string, string>;

export function datesOf({ dates, act_start, milestones }: DatesRecord): DatesForm {
  const spans = DATE_AREAS.flatMap(area => {
    const [start = '', end = ''] = dates?.[area] ?? [];
    return [
      [`${area}_start`, start ?? ''],
      [`${area}_end`, end ?? ''],
    ];
  });
  const { date, cause, note } = act_start ?? {};
  return {
    ...Object.fromEntries(spans),
    act: date ?? '',
    cause: cause ?? '',
    note: note ?? '',
    ...Object.fromEntries((milestones ?? []).map(each => [`ms ${each.key}`, each.date ?? ''])),
  };
}

const spanOf = (form: DatesForm, area: DateArea) => [form[`${area}_start`] ?? '', form[`${area}_end`] ?? ''] as const;

/** Until an acceptance is stored with a day, it is the last one of the plan, wherever that goes. */
export const milestoneDay = (form: DatesForm, { key, accept }: SetupMilestone) =>
  form[`ms ${key}`] || (accept ? (form.plan_end ?? '') : '');

const isBackwards = (form: DatesForm, area: DateArea) => {
  const [start, end] = spanOf(form, area);
  return !!start && !!end && end < start;
};

/** Begun weeks, both days counted. */
export function weeksOf(form: DatesForm, area: DateArea) {
  const [start, end] = spanOf(form, area);
  return start && end && end >= start ? Math.ceil((daysBetween(start, end) + 1) / 7) : 0;
}

/** The project began on another day than planned, which wants a reason. */
export const isOffPlan = ({ act, plan_start }: DatesForm) => !!act && act !== plan_start;

/** What contradicts itself and may yet be saved, with the area that it is about. */
export function warningsOf(form: DatesForm): [key: string, area: DateArea][] {
  const [start, end] = spanOf(form, 'plan');
  const isOut = (area: DateArea) => {
    const [from, to] = spanOf(form, area);
    return !!start && !!end && ((!!from && from < start) || (!!to && to > end));
  };
  return [
    ...DATE_AREAS.filter(area => isBackwards(form, area)).map(area => ['kur.d.w_order', area] as [string, DateArea]),
    ...(['shop', 'site'] as const).filter(isOut).map(area => ['kur.d.w_out', area] as [string, DateArea]),
  ];
}

export function datesFault(form: DatesForm, milestones: readonly SetupMilestone[]): Fault | null {
  if (!form.plan_start || !form.plan_end) return ['kur.err.plan_dates'];
  if (DATE_AREAS.some(area => isBackwards(form, area))) return ['kur.err.end_before'];
  if (milestones.some(each => each.accept && !milestoneDay(form, each))) return ['kur.err.accept_date'];
  return isOffPlan(form) && !(form.cause && form.note?.trim()) ? ['kur.err.act_cause'] : null;
}

export const datesPayload = (form: DatesForm, milestones: readonly SetupMilestone[]) => ({
  ...Object.fromEntries(DATE_AREAS.map(area => [area, spanOf(form, area)])),
  ...(milestones.length && {
    ms: Object.fromEntries(milestones.map(each => [each.key, milestoneDay(form, each)])),
  }),
  act: [form.act, form.cause, form.note?.trim()],
});

/** Where the bars lie, in %; nothing with fewer than two dates. */
export function timelineOf(form: DatesForm, now: string) {
  const days = DATE_AREAS.flatMap(area => spanOf(form, area))
    .filter(Boolean)
    .sort();
  const [start, end] = [days[0], days.at(-1)];
  if (!start || !end || days.length < 2) return null;
  const all = daysBetween(start, end) + 1;
  const at = (day: string) => (100 * daysBetween(start, day)) / all;
  const today = at(now);
  return {
    start,
    end,
    today: today >= 0 && today <= 100 ? today : null,
    bars: DATE_AREAS.map(area => {
      const [from, to] = spanOf(form, area);
      if (!from || !to || to < from) return null;
      return { left: at(from), width: Math.max(1, (100 * (daysBetween(from, to) + 1)) / all) };
    }),
  };
}
