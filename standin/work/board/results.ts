import type { AwCheck, AwPiece } from '@/features/work/board/records';
import { isOpen, ncrs } from '../../ncr/ncrs';
import { inspections } from '../../quality/inspections';
import type { Inspection } from '../../quality/records';
import type { State } from '../../state';
import type { Unit } from '../../steel/figures';
import { FINISHED, keyOf } from '../figures';
import type { Looker } from '../rights';
import { CHECK_KEYS, CHECKS } from './checks';
import { reports } from './reports';

/**
 * Rejected work whose non-conformances are closed, by "g3|2|weld"; piece 0 stands for the whole part, which an inspection
 * has rejected. It is looked at again.
 */
export function mendedWork(state: State, pid: number) {
  const all = ncrs(state, pid).map(ncr => {
    const { unit_id, piece, insp } = ncr;
    const work = piece?.work ?? CHECK_KEYS.find(check => insp && CHECKS[check].stage === insp.stage_key);
    return { key: `${unit_id}|${piece?.k ?? 0}|${work}`, isOpen: isOpen(ncr) };
  });
  const open = new Set(all.flatMap(({ key, isOpen }) => (isOpen ? key : [])));
  return new Set(all.flatMap(({ key }) => (open.has(key) ? [] : key)));
}

/** Tells which checks of a piece have which result, and which can be made now. */
export function resultFinder({ state, pid }: Looker) {
  const written = reports(state, pid);
  const mended = mendedWork(state, pid);
  const inspected = new Map<string, Inspection>();
  for (const check of inspections(state, pid)) {
    if (/passed|failed/.test(check.status)) inspected.set(`${check.target_id}|${check.stage_key}`, check);
  }

  return (unit: Unit) => {
    const key = keyOf(unit);
    const isMended = (k: number, check: string) => mended.has(`${unit.record.id}|${k}|${check}`);
    const found = CHECK_KEYS.map(check => {
      const inspection = inspected.get(`${unit.record.id}|${CHECKS[check].stage}`);
      const isOver = inspection?.status === 'failed' && isMended(0, check);
      return {
        check,
        after: CHECKS[check].after,
        result: isOver ? undefined : inspection && fromInspection(inspection),
        seen: inspection?.pieces,
      };
    });
    return (k: number, groups: AwPiece['g'], hasLeft: boolean) => {
      const q: AwPiece['q'] = {};
      const ready: AwPiece['ready'] = {};
      for (const { check, after, result, seen } of found) {
        const work = after ? [groups[after]] : Object.values(groups);
        const isPossible = work.length > 0 && work.every(each => each);
        const report = written.get(`${key}|${k}|${check}`);
        const isOver = report?.res === 'ret' && isMended(k, check);
        if (report && !isOver) q[check] = { res: report.res, by: report.by, date: report.date };
        else if (result && !report && seen?.[k - 1] !== false) q[check] = result;
        // What left the workshop without a report was checked on paper.
        else if (!isPossible || hasLeft) q[check] = false;
        ready[check] = isPossible && work.every(each => Number(each?.pct) >= FINISHED);
      }
      return { q, ready, due: !hasLeft && CHECK_KEYS.some(check => ready[check] && !(check in q)) };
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
