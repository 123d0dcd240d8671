import { isOver } from '../projects/over';
import { checkAgain } from '../quality/followUp';
import { inspections } from '../quality/inspections';
import { inspectorOf, isThere } from '../quality/inspectors';
import { passQuality } from '../quality/qualityStep';
import type { Inspection } from '../quality/records';
import type { Account, State } from '../state';
import { isNamed } from '../users/names';
import { holds, isOpen, ncrs } from './ncrs';
import { moveTo } from './states';
import { askForCheck, askForRepair, note, rightsOn, type Visit } from './visit';

/**
 * A repair that is reported done is looked at by whoever had found the fault, else by the quality manager. Parts are
 * accepted one by one.
 */
export function askForProof(visit: Visit) {
  const { state, user, pid, ncr, rights } = visit;
  const checks = inspections(state, pid);
  const repeatOf = (id?: number) => checks.findLast(each => each.reinspect_of === id && each.status !== 'cancelled');
  let failed = checks.find(({ id }) => id === ncr.insp?.id);
  for (let next = failed; next; next = repeatOf(next.id)) failed = next;
  if (failed?.status === 'open' && !ncr.parts.length) return;
  if (failed?.status !== 'failed' || ncr.parts.length || isOver(state, pid)) return askForCheck(visit);
  const { area, assigned_to } = failed;
  // He may have left since, or have repaired it himself.
  const mayCheck = (each: Account) => isThere(each, pid) && (rights.can_check || each.id !== user.id);
  const finder = state.users.find(each => each.id === assigned_to && mayCheck(each)) ?? inspectorOf(state, pid, area);
  checkAgain(state, pid, user, failed, { assigned_to: finder.id, assigned_to_name: finder.name });
}

/** The parts that a record keeps back. */
export const heldBy = ({ ncr }: Visit) => {
  const units = [{ kind: ncr.unit_kind, uid: ncr.unit_id }, ...ncr.parts];
  return units.filter(({ kind, uid }) => holds(ncr, kind, uid));
};

/** Parts that a record no longer holds back let their quality step count the checks that they have passed meanwhile. */
export function release({ state, user, pid, ncr }: Visit, before: ReturnType<typeof heldBy>) {
  const free = before.filter(({ kind, uid }) => !holds(ncr, kind, uid));
  for (const check of free.length ? inspections(state, pid) : []) {
    const isFree = free.some(({ kind, uid }) => check.target_kind === kind && check.target_id === uid);
    if (isFree && check.status === 'passed') passQuality(state, user, pid, check);
  }
}

/** Whoever repairs it doesn't prove that it is repaired. Inspectors often have no rights on non-conformances at all. */
const repairs = ({ user, ncr, rights }: Visit) =>
  !rights.can_check && (rights.can_edit || isNamed(user, ncr.responsible) || isNamed(user, ncr.fix_by));

/**
 * A check that was repeated tells whether what the checks before it had found is repaired: passed, it proves that; failed,
 * there is more to do. Parts have their own.
 */
export function judgeRepair(state: State, user: Account, pid: number, check: Inspection) {
  const { id, seq, status } = check;
  const checks = inspections(state, pid);
  for (let failed = check.reinspect_of; failed; failed = checks.find(each => each.id === failed)?.reinspect_of) {
    const ncr = ncrs(state, pid).find(({ insp }) => insp?.id === failed);
    if (!ncr || !isOpen(ncr) || ncr.parts.length) continue;
    const visitor = { state, user, pid, ncr, rights: rightsOn(user, ncr) };
    if (status === 'failed') {
      if (ncr.fix_at) askForRepair(visitor);
      Object.assign(ncr, { fix_at: undefined, fix_by: undefined });
      continue;
    }
    if (repairs(visitor)) {
      askForCheck(visitor);
      continue;
    }
    note(visitor, 'reinsp', ncr.insp?.seq, seq, true);
    ncr.verify_insp_id = id;
    moveTo(visitor, 'verified', true);
  }
}
