import type { DayRecord } from '@/features/daily/day/records';
import type { Area } from '@/steel/records';
import { gapsOf } from '../people/certGaps';
import type { Person } from '../people/records';
import type { State } from '../state';
import { areaOf, labelsOf } from '../steel/figures';
import { netChanges } from '../steel/marks';
import type { Steel } from '../steel/records';
import { days, findDay } from './days';
import type { Day, DayKey } from './records';

export function progressedOn(steel: Steel, date: string, area: Area): DayRecord['progressed'] {
  const labels = labelsOf(steel);
  const phases = new Map(steel.steps.map(({ step_key, phase }) => [step_key, phase]));
  const types = new Map([...steel.groups, ...steel.positions].map(({ id, type_key }) => [id, type_key]));
  const parts = new Map<string, DayRecord['progressed'][number]>();
  for (const { step_key, group_id, position_id, old_pct, new_pct } of netChanges(steel, date)) {
    const phase = phases.get(step_key);
    // Nobody has worked on what was only corrected downwards.
    if (Number(new_pct) < Number(old_pct) || phase === 'satinalma' || areaOf(phase) !== area) continue;
    const id = group_id ?? position_id ?? '';
    const kind = group_id ? 'group' : 'pos';
    const part = parts.get(id) ?? { kind, id, label: labels.get(id) ?? '', type_key: types.get(id), steps: [] };
    if (!part.steps.includes(step_key)) part.steps.push(step_key);
    parts.set(id, part);
  }
  return [...parts.values()];
}

const MOST_RECENT = 12;

export function recentOf(before: Day[]): DayRecord['recent'] {
  const dates = new Map<string, string>();
  for (const { work_date, entries } of before.toReversed()) {
    for (const { item_kind, item_id } of entries) {
      const key = `${item_kind}:${item_id}`;
      if (/^(pos|group):/.test(key) && !dates.has(key)) dates.set(key, work_date);
    }
    if (dates.size >= MOST_RECENT) break;
  }
  return [...dates].slice(0, MOST_RECENT).map(([key, date]) => ({ key, date }));
}

export function certWarnings(state: State, pid: number, team: Person[], lang?: string): DayRecord['cert_warn'] {
  const gaps = gapsOf(state, pid, lang);
  return Object.fromEntries(
    team.flatMap(({ worker_id, person_id }) => {
      const own = gaps.filter(gap => gap.person_id === person_id);
      const items = own.map(({ kind, cert_name, valid_until }) => ({
        name: cert_name ?? '',
        missing: kind === 'missing',
        until: valid_until,
      }));
      return own.length
        ? [[worker_id, { level: own.some(({ kind }) => kind !== 'soon') ? 'bad' : 'soon', items }]]
        : [];
    }),
  );
}

/** The other records of a day in which someone stands, those of other projects too. */
export function busyOn(state: State, pid: number, key: DayKey, team: Person[]): DayRecord['busy'] {
  const here = findDay(state, pid, key);
  const others = state.projects.flatMap(({ id, number, name }) =>
    days(state, id)
      .filter(day => day.work_date === key.work_date && day !== here)
      .map(day => ({ ...day, pid: id, label: [number, name].filter(Boolean).join(' · ') })),
  );
  return Object.fromEntries(
    team.flatMap(({ worker_id }) => {
      const own = others.flatMap(({ pid, area, site, sub, label, worker_hours }) => {
        const h = worker_hours[worker_id];
        return h ? [{ pid, area, site, sub, label, h }] : [];
      });
      return own.length ? [[worker_id, own]] : [];
    }),
  );
}
