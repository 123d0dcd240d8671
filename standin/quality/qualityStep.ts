import { stamp, today } from '../days';
import { isHeld } from '../ncr/ncrs';
import type { Account, State } from '../state';
import { piecesOf, unitsOf } from '../steel/figures';
import { record } from '../steel/marks';
import { PASSED } from '../steel/progress';
import { sum } from '../sum';
import { FINISHED, keyOf } from '../work/figures';
import { pieceReader, pieceValues } from '../work/pieces';
import { inspections } from './inspections';
import type { Inspection } from './records';
import { neededBy, type Stage, stagesOf } from './stages';

/** The part that a check is about, if it is one that work is recorded on. */
export const unitOf = (state: State, pid: number, { target_kind, target_id }: Inspection) =>
  unitsOf(state.steel(pid)).find(({ kind, record }) => kind === target_kind && record.id === target_id);

/** Which pieces are finished in the step that a check follows; undefined while nobody tells them apart. */
export function finishedPieces(state: State, pid: number, check: Inspection) {
  const unit = unitOf(state, pid, check);
  return unit && pieceReader(state, pid)(unit, check.stage?.step_key ?? '')?.map(pct => pct >= FINISHED);
}

/**
 * A part that has passed every stage of the workshop up to its quality step has passed that step too, with the pieces
 * that were finished at each of these checks; what has passed already stays, until a later check fails. Answers the step's
 * new value in %, if it has changed.
 */
export function passQuality(state: State, user: Account, pid: number, check: Inspection) {
  const { target_kind: kind, target_id: id, stage_key, status } = check;
  const steel = state.steel(pid);
  const unit = unitOf(state, pid, check);
  if (!unit?.leaves.some(({ key }) => key === PASSED)) return null;

  const order = steel.steps.map(({ step_key }) => step_key);
  const last = order.indexOf(PASSED);
  const before = neededBy(unit, stagesOf(state, pid)).filter(
    each => each.area === 'shop' && order.indexOf(each.step_key) < last,
  );
  if (!before.some(({ key }) => key === stage_key)) return null;

  const toldOf = pieceReader(state, pid);
  const all = Array.from({ length: piecesOf(unit) }, () => true);
  const finishedIn = ({ step_key }: Stage) => toldOf(unit, step_key)?.map(each => each >= FINISHED) ?? all;

  const done = inspections(state, pid).filter(each => each.target_id === id && /passed|failed/.test(each.status));
  const isFree = status === 'passed' && !isHeld(state, pid, kind, id);
  const passed = before.map(stage => {
    const last = isFree ? done.findLast(each => each.stage_key === stage.key) : undefined;
    return last?.status === 'passed' ? (last.pieces ?? finishedIn(stage)) : [];
  });
  const now = steel.marks[kind][id]?.[PASSED]?.pct ?? 0;
  const had = status === 'passed' ? (toldOf(unit, PASSED) ?? all.map(() => now)) : [];
  const pieces = all.map((_, i) => (Number(had[i]) >= FINISHED || passed.every(each => each[i]) ? 100 : 0));
  const pct = sum(pieces, each => each) / pieces.length;
  if (pct === now || (status === 'passed' && pct < now)) return null;
  const who = { changed_at: stamp(), changed_by: user.name, source: 'insp', reason: '' };
  record(steel, kind, id, { step_key: PASSED, pct, work_date: today(), done_at: pct === 100 ? today() : null, ...who });
  pieceValues(state, pid).set(`${keyOf(unit)}|${PASSED}`, pieces);
  return pct;
}
