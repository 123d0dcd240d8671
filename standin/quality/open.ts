import type { State } from '../state';
import { textIn } from '../texts/serverTexts';
import { audits, inspections } from './inspections';
import type { Audit, Inspection } from './records';
import { stageName } from './stages';

/** Those of parts, and of places too. */
const checksOf = (state: State, pid: number) => [
  ...inspections(state, pid),
  ...audits(state).filter(({ project_id }) => project_id === pid),
];

/** What is still to be checked in a project. */
export const openChecks = (state: State, pid: number) => checksOf(state, pid).filter(({ status }) => status === 'open');

export const hasResult = ({ status }: Pick<Inspection, 'status'>) => status === 'passed' || status === 'failed';

/** How many of a project's checks have failed, and how many have a result. */
export function failuresOf(state: State, pid: number): [failed: number, all: number] {
  const done = checksOf(state, pid).filter(hasResult);
  return [done.filter(({ status }) => status === 'failed').length, done.length];
}

/** "ST-8 · Plumb and alignment", or for a place "HSE audit · Site". */
export function titleOf(check: Inspection | Audit, lang?: string) {
  const names =
    'is_area' in check
      ? [textIn(lang, `in.type.${check.type}`), textIn(lang, `in.ar.${check.area}`)]
      : [check.target_label, stageName(check.stage, lang)];
  return names.filter(Boolean).join(' · ');
}
