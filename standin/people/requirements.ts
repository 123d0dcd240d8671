import type { Area } from '@/steel/records';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import { store } from '../store';
import { crewOf, holds } from './people';
import type { Trade } from './records';

// requirements(state, pid)                  the certificates that a project asks for, one of a kind for each area
// addRequirement(state, pid, requirement)   says whether it was "new", "replaced" another or was "merged" with it
// dropRequirement(state, pid, code, area)
// standingOf(state, pid, requirement)       { crew, holders, missing, isMet }: whom it concerns, and who has it

export type Requirement = {
  cert_code: string;
  area: Area;
  /** "all": everybody whom it concerns. "min": so many of them, whoever it is. */
  scope: 'all' | 'min';
  /** At least 1. */
  min: number;
  /** Concerns these alone; empty for the whole crew. */
  trades: Trade[];
  /** Where it was entered: by the answers of the set-up, or by hand. */
  source: 'setup' | 'manual';
};

type Row = [cert_code: string, area: Area, who: Trade[] | number, source?: Requirement['source']];

const SAMPLE: Row[] = [
  ['welder', 'shop', ['welder']],
  ['mobile_crane', 'shop', 2, 'manual'],
  ['welder', 'site', ['welder']],
  ['mobile_crane', 'site', ['crane']],
  ['height', 'site', ['erector']],
  ['first_aid', 'site', 2],
];

export const requirements = store((_, pid: number): Requirement[] =>
  (pid === HALL ? SAMPLE : []).map(([cert_code, area, who, source = 'setup']) =>
    typeof who === 'number'
      ? { cert_code, area, scope: 'min', min: who, trades: [], source }
      : { cert_code, area, scope: 'all', min: 1, trades: who, source },
  ),
);

export function dropRequirement(state: State, pid: number, code: string, area: Area) {
  const all = requirements(state, pid);
  const at = all.findIndex(each => each.cert_code === code && each.area === area);
  return at < 0 ? undefined : all.splice(at, 1)[0];
}

/** A second one for other trades adds these to the first. */
export function addRequirement(state: State, pid: number, requirement: Requirement) {
  const before = dropRequirement(state, pid, requirement.cert_code, requirement.area);
  const isMerged = !!before?.trades.length && requirement.trades.length > 0;
  const trades = isMerged ? [...new Set([...before.trades, ...requirement.trades])] : requirement.trades;
  requirements(state, pid).push({ ...requirement, trades, min: Math.max(1, requirement.min) });
  return isMerged ? 'merged' : before ? 'replaced' : 'new';
}

export function standingOf(state: State, pid: number, { cert_code, area, scope, min, trades }: Requirement) {
  const crew = crewOf(state, pid, area).filter(({ trade }) => !trades.length || trades.includes(trade));
  const holders = crew.filter(person => holds(person, cert_code));
  const missing = crew.filter(person => !holders.includes(person));
  return { crew, holders, missing, isMet: scope === 'all' ? !missing.length : holders.length >= min };
}
