import { addDays, daysBetween, today } from '../days';
import type { State } from '../state';
import type { Unit } from '../steel/figures';
import { overviewOf } from '../steel/overview';
import type { Steel } from '../steel/records';
import { sum } from '../sum';
import type { Words } from '../words';

/** What a project goes through, in this order. The codes are those of the sample's projects. */
export const PHASES: [code: string, name: Words][] = [
  ['hazirlik', ['Hazırlık', 'Vorbereitung', 'Preparation']],
  ['imalat', ['İmalat', 'Fertigung', 'Fabrication']],
  ['kaplama', ['Kaplama', 'Beschichtung', 'Coating']],
  ['montaj', ['Montaj', 'Montage', 'Erection']],
  ['tamamlandi', ['Tamamlandı', 'Abgeschlossen', 'Completed']],
];

/** The first and the last day that a project is planned for, else its stages; empty without a plan. */
export function spanOf({ stages, dates }: Steel) {
  const days = stages.flatMap(({ start_date, end_date }) => [start_date ?? '', end_date ?? '']).filter(Boolean);
  const [start, end] = dates.plan ?? [days.sort()[0] ?? '', days.at(-1) ?? ''];
  return { start, end };
}

/** How much of the time has passed, in %: the plan of a project whose work has no dates of its own. */
const passed = (start: string, end: string) =>
  Math.min(Math.max((100 * daysBetween(start, today())) / (daysBetween(start, end) || 1), 0), 100);

/** How a project stands today: the figures that home, list, dashboard and reports have in common. */
export function progressOf(state: State, pid: number) {
  const steel = state.steel(pid);
  const { kpi, curves } = overviewOf(state, pid);
  const share = (area: 'shop' | 'site') => (100 * kpi.area_kg_done[area]) / (kpi.area_kg_total[area] || 1);
  const { start, end } = spanOf(steel);
  const planned = curves.today_idx === null ? passed(start, end) : (curves.progress.plan[curves.today_idx] ?? 0);
  // Without an end nobody can say how far it should be.
  const plan = end ? planned : null;
  // What is missing takes its part of the time that the whole project has.
  const lag = plan === null ? 0 : Math.round(((plan - kpi.pct) / 100) * daysBetween(start, end));
  // An end that was agreed later doesn't move the work.
  const last = kpi.pct < 100 ? spanOf({ ...steel, dates: {} }).end || end : end;
  const forecast = end && (kpi.pct < 100 ? notPast(addDays(notPast(last), lag)) : lastWork(steel) || end);
  return {
    pct: kpi.pct,
    plan,
    shop: share('shop'),
    site: share('site'),
    end,
    /** Days late; below 0 when it is early. */
    slip: end ? daysBetween(end, forecast) : 0,
    forecast,
  };
}

/** From when on the time for what is missing counts: once the plan has ended, from today. */
export const notPast = (end: string) => (end > today() ? end : today());

/** When a finished project became so: that day doesn't move any more. */
const lastWork = ({ marks }: Steel) =>
  Object.values(marks)
    .flatMap(parts => Object.values(parts))
    .flatMap(steps => Object.values(steps))
    .reduce((latest, { hist }) => [latest, hist?.at(-1)?.[0] ?? ''].sort()[1] ?? '', '');

/** How far a project was when a day began, in %. */
export const pctBefore = ({ marks }: Steel, units: Unit[], day: string) =>
  sum(units, ({ kind, record, points, leaves }) =>
    sum(leaves, ({ key, weight }) => {
      const hist = marks[kind][record.id]?.[key]?.hist.filter(([done]) => (done ?? '') < day) ?? [];
      return (points * weight * Number(hist.at(-1)?.[1] ?? 0)) / 100;
    }),
  );

/** What was done each week lately, in %: in the last four, or since work began. */
export function paceOf(steel: Steel, units: Unit[]) {
  const begun = units.flatMap(({ kind, record, leaves }) =>
    leaves.flatMap(({ key }) => steel.marks[kind][record.id]?.[key]?.hist[0]?.[0] ?? []),
  );
  const from = [begun.sort()[0] ?? today(), addDays(today(), -28)].sort()[1] ?? '';
  const done = pctBefore(steel, units, addDays(today(), 1)) - pctBefore(steel, units, from);
  return (done * 7) / Math.max(7, daysBetween(from, today()) + 1);
}

/** What has to be done each week, in %, to be finished on a day; null when it has passed. */
export const paceUntil = (day: string, pct: number) =>
  day > today() ? ((100 - pct) * 7) / daysBetween(today(), day) : null;

/** The pace beside a forecast: null where it would say the opposite. */
export const paceBeside = (isLate: boolean, pace: number, need: number | null) =>
  need !== null && pace >= need === isLate ? null : pace;
