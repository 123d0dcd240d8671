import { storyChecks } from '../parts/sample/story';
import { HALL, PLAIN, PROJECTS } from '../sample/projects';
import type { State } from '../state';
import { store } from '../store';
import { checklists } from './lists';
import type { Audit, Inspection } from './records';
import { answer, inspected } from './sample';
import { sampleAudits } from './sampleAudits';
import { plainChecks } from './samplePlain';
import { stagesOf } from './stages';

/** Everything that was ever inspected: numbers run on over all projects. */
const company = store(state => {
  const parts = new Map<number, Inspection[]>();
  let before = 0;
  for (const { id: pid } of PROJECTS) {
    const steel = state.steel(pid);
    const stages = stagesOf(state, pid);
    const checks = pid === PLAIN ? plainChecks() : inspected(steel, stages).map(answer);
    if (pid === HALL) checks.push(...storyChecks(steel, checks.length, stages).map(answer));
    parts.set(
      pid,
      checks.map(check => numbered(check, before)),
    );
    before += checks.length;
  }
  return { parts, audits: sampleAudits(checklists(state), before), last: 0 };
});

const numbered = ({ id, reinspect_of, lot, ...check }: Inspection, before: number): Inspection => ({
  ...check,
  id: id + before,
  seq: id + before,
  ...(reinspect_of && { reinspect_of: reinspect_of + before }),
  ...(lot && { lot: lot + before }),
});

/** The checks of a project's parts, the oldest first. */
export function inspections(state: State, pid: number): Inspection[] {
  const { parts } = company(state);
  const checks = parts.get(pid) ?? [];
  parts.set(pid, checks);
  return checks;
}

/** The audits of workshops, sites and stores, the oldest first. */
export const audits = (state: State): Audit[] => company(state).audits;

/** None is given twice, also when its check was withdrawn. */
export function nextNumber(state: State) {
  const all = company(state);
  all.last = Math.max(all.last, ...[...all.parts.values(), all.audits].map(checks => checks.at(-1)?.id ?? 0)) + 1;
  return all.last;
}
