import type { State } from '../state';
import { textIn } from '../texts/serverTexts';
import { audits, inspections } from './inspections';
import type { Audit, Inspection } from './records';
import { stageName } from './stages';

/** What is still to be checked in a project: parts, and places too. */
export const openChecks = (state: State, pid: number) =>
  [...inspections(state, pid), ...audits(state).filter(({ project_id }) => project_id === pid)].filter(
    ({ status }) => status === 'open',
  );

/** "ST-8 · Plumb and alignment", or for a place "HSE audit · Site". */
export function titleOf(check: Inspection | Audit, lang?: string) {
  const names =
    'is_area' in check
      ? [textIn(lang, `in.type.${check.type}`), textIn(lang, `in.ar.${check.area}`)]
      : [check.target_label, stageName(check.stage, lang)];
  return names.filter(Boolean).join(' · ');
}
