import type { ProjectSummary } from '@/features/dashboard/summaryRecords';
import { addDays, daysBetween, today } from '../days';
import { gapsOf } from '../people/certGaps';
import { audits } from '../quality/inspections';
import type { State } from '../state';
import { incidents, openHazards } from './incidents';
import { lastInjury } from './stats';
import { trainings } from './trainings';

/** Safety at work on the dashboard of a project: this month beside the one before. */
export function safetyOf(state: State, pid: number): ProjectSummary['hse'] {
  const own = incidents(state).filter(({ project_id }) => project_id === pid);
  const isDone = ({ project_id }: { project_id: number }) => project_id === pid;
  const checks = audits(state).filter(each => isDone(each) && each.type === 'hse' && each.done_at);
  const talks = trainings(state).filter(each => isDone(each) && each.status === 'held');
  const accidents = own.filter(({ kind }) => kind === 'accident');
  const others = own.filter(({ kind }) => kind !== 'accident' && kind !== 'hazard');
  const rows = [
    row(
      'audit',
      checks.map(({ done_at = '' }) => done_at),
    ),
    row(
      'finding',
      own.filter(({ kind }) => kind === 'hazard').map(({ date }) => date),
      openHazards(state, pid).length,
    ),
    row(
      'incident',
      others.map(({ date }) => date),
      others.filter(({ status }) => status === 'open').length,
    ),
    row(
      'accident',
      accidents.map(({ date }) => date),
      accidents.filter(({ status }) => status === 'open').length,
    ),
    row(
      'talk',
      talks.map(({ held_on }) => held_on),
    ),
  ];
  const [audit, finding, incident, accident] = rows;
  const injury = lastInjury(own);
  return {
    k: {
      audits: audit?.month ?? 0,
      findings: finding?.open ?? 0,
      incidents: incident?.month ?? 0,
      accidents: accident?.month ?? 0,
      days: injury ? daysBetween(injury, today()) : null,
      certs: gapsOf(state, pid).length,
    },
    rows,
  };
}

function row(key: string, days: string[], open = 0) {
  const month = today().slice(0, 7);
  const before = addDays(`${month}-01`, -1).slice(0, 7);
  const countIn = (which: string) => days.filter(day => day.startsWith(which)).length;
  const last =
    days
      .map(day => day.slice(0, 10))
      .sort()
      .at(-1) ?? null;
  return { key, month: countIn(month), open, prev: countIn(before), last };
}
