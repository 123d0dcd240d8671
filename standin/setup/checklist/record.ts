import type { Context } from 'hono';
import type { CertRequirement, ChecklistRecord } from '@/features/setup/checklist/records';
import { kickOffOf, weekly } from '../../meetings/meetings';
import { gapsOf } from '../../people/certGaps';
import { certTypesIn } from '../../people/certTypes';
import { requirements, standingOf } from '../../people/requirements';
import { type Env, projectId } from '../../protocol';
import type { State } from '../../state';
import { portalOf } from '../portal';
import { setupRecord } from '../record';
import { maySetUp } from '../rights';
import { manpowerOf } from './manpower';
import { answersOf, QUESTIONS } from './questions';

const SHEETS = ['questions', 'certs', 'manpower', 'client'];

/** Of `/api/setup.php`: the reply to most changes, too. */
export function checklistOf(c: Context<Env>): ChecklistRecord {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { project, steps } = setupRecord(c);
  const kickoff = kickOffOf(state, pid);
  const { on, dow, time, teams } = weekly(state, pid);
  return {
    steps: steps.map(step => ({ ...step, mode: SHEETS.includes(step.key) ? 'dlg' : 'page' })),
    can_write: maySetUp(state, user, pid),
    project: { work_scope: project.scope, phase: project.durum },
    questions: QUESTIONS.map(({ concerns: _, ...question }) => question),
    answers: answersOf(state, pid),
    cert_names: Object.fromEntries(certTypesIn(state, user.lang).map(({ code, name }) => [code, name])),
    requirements: requirementsOf(state, pid),
    gaps: gapsOf(state, pid).filter(({ kind }) => kind !== 'soon').length,
    ...manpowerOf(state, user, pid),
    kickoff: kickoff && {
      id: kickoff.id,
      meeting_date: kickoff.date,
      meeting_time: kickoff.time && `${kickoff.time}:00`,
      teams_url: kickoff.teams,
    },
    weekly: { on: on ? 1 : 0, dow, time, teams },
    ...portalOf(c),
  };
}

const requirementsOf = (state: State, pid: number) =>
  requirements(state, pid).map((requirement): CertRequirement => {
    const { cert_code, area, scope, min, source } = requirement;
    const { crew, holders, missing, isMet } = standingOf(state, pid, requirement);
    return {
      cert_code,
      area,
      scope: scope === 'all' ? 'all' : 'some',
      min_count: min,
      source,
      ok: isMet,
      holders: holders.length,
      in_area: crew.length,
      missing: missing.map(({ name }) => ({ name })),
    };
  });
