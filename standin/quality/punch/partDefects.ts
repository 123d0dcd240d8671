import { isOpen, type Ncr, ncrs } from '../../ncr/ncrs';
import type { State } from '../../state';

/** The non-conformances of parts, but for those that were entered on the punch list itself. */
export const ofParts = (state: State, pid: number) =>
  ncrs(state, pid).filter(({ origin, status, unit_id }) => origin !== 'punch' && status !== 'void' && unit_id);

/** From here it is done as soon as somebody has put it right; its own way goes on to the verification. */
export const isDone = (ncr: Ncr) => Boolean(ncr.src_done) || !isOpen(ncr);

export const openDefects = (state: State, pid: number) => ofParts(state, pid).filter(ncr => !isDone(ncr)).length;
