import { inspections } from '../quality/inspections';
import type { Inspection } from '../quality/records';
import type { Account, State } from '../state';
import { isOpen, ncrs } from './ncrs';
import { moveTo } from './states';
import { note, rightsOn } from './visit';

/** A check that was repeated and passed proves the repair of what the checks before it had found. Parts have their own. */
export function provesRepair(state: State, user: Account, pid: number, { id, seq, reinspect_of }: Inspection) {
  const checks = inspections(state, pid);
  for (let failed = reinspect_of; failed; failed = checks.find(each => each.id === failed)?.reinspect_of) {
    const ncr = ncrs(state, pid).find(({ insp }) => insp?.id === failed);
    if (!ncr || !isOpen(ncr) || ncr.parts.length) continue;
    const visitor = { state, user, pid, ncr, rights: rightsOn(user, ncr) };
    note(visitor, 'reinsp', ncr.insp?.seq, seq, true);
    ncr.verify_insp_id = id;
    moveTo(visitor, 'verified', true);
  }
}
