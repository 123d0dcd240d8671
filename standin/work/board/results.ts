import type { AwCheck, AwPiece } from '@/features/work/board/records';
import { inspections } from '../../inspections/inspections';
import type { Inspection } from '../../inspections/records';
import type { Unit } from '../../steel/figures';
import { FINISHED, keyOf } from '../figures';
import type { Visit } from '../rights';
import { CHECK_KEYS, CHECKS } from './checks';
import { reports } from './reports';

/** Tells which checks of a piece have which result, and which can be made now. */
export function resultFinder({ state, pid }: Visit) {
  const written = reports(state, pid);
  const inspected = new Map<string, Inspection>();
  for (const check of inspections(state, pid)) {
    if (/passed|failed/.test(check.status)) inspected.set(`${check.target_id}|${check.stage_key}`, check);
  }

  return (unit: Unit) => {
    const key = keyOf(unit);
    const found = CHECK_KEYS.map(check => {
      const inspection = inspected.get(`${unit.record.id}|${CHECKS[check].stage}`);
      return { check, after: CHECKS[check].after, result: inspection && fromInspection(inspection) };
    });
    return (k: number, groups: AwPiece['g'], hasLeft: boolean) => {
      const q: AwPiece['q'] = {};
      const ready: AwPiece['ready'] = {};
      for (const { check, after, result } of found) {
        const work = after ? [groups[after]] : Object.values(groups);
        const isPossible = work.length > 0 && work.every(each => each);
        const report = written.get(`${key}|${k}|${check}`);
        if (report) q[check] = { res: report.res, by: report.by, date: report.date };
        else if (result) q[check] = result;
        // What left the workshop without a report was checked on paper.
        else if (!isPossible || hasLeft) q[check] = false;
        ready[check] = isPossible && work.every(each => Number(each?.pct) >= FINISHED);
      }
      return { q, ready, due: !hasLeft && CHECK_KEYS.some(check => ready[check] && q[check] === undefined) };
    };
  };
}

const fromInspection = ({ id: insp, seq, status, done_by: by, done_at }: Inspection): AwCheck => ({
  res: status === 'passed' ? 'ok' : 'ret',
  by,
  date: done_at?.slice(0, 10),
  src: 'insp',
  seq,
  insp,
});
