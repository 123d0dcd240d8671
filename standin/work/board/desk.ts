import type { DueCheck, DueList, QualityRates } from '@/features/quality/desk/records';
import { daysBetween, today } from '../../days';
import { isOver } from '../../projects/over';
import { failureRates } from '../../quality/rates';
import { sum } from '../../sum';
import type { Looker, Visit } from '../rights';
import { CHECK_KEYS, CHECKS } from './checks';
import { listNcrs } from './ncrs';
import { type BoardPart, boardParts } from './parts';
import { rates } from './picks';
import { mendedWork } from './results';
import { boardRights } from './rights';

// What the quality desk asks of the workshop's pieces.

/** Checks that have no result though their work is finished, while the project runs. */
function dueIn({ state, pid }: Looker, parts: BoardPart[]) {
  if (isOver(state, pid)) return [];
  const mended = mendedWork(state, pid);
  return parts.flatMap(part =>
    part.rows.flatMap(piece => {
      const due = piece.due ? CHECK_KEYS.filter(check => piece.ready[check] && !(check in piece.q)) : [];
      const isAgain = (check: string) => [0, piece.k].some(k => mended.has(`${part.id}|${k}|${check}`));
      return due.map(check => ({ part, piece, check, again: isAgain(check) }));
    }),
  );
}

export const countDue = (looker: Looker) => dueIn(looker, boardParts(looker)).length;

/** `a=list&v=pending`: those that wait longest first. */
export function listDue(visitor: Visit): DueList {
  const { state, pid, steel } = visitor;
  const stages = new Map(steel.stages.map(({ code, name }) => [String(code), name]));
  const rows = dueIn(visitor, boardParts(visitor)).map(({ part, piece, check, again }): DueCheck => {
    const { key, name, stage } = part;
    const { k, pos, smp, g } = piece;
    const { after } = CHECKS[check];
    const ended = (after ? [g[after]] : Object.values(g))
      .map(work => work?.e ?? '')
      .sort()
      .at(-1);
    const days = ended ? Math.max(0, daysBetween(ended.slice(0, 10), today())) : 0;
    return { key, k, check, pos, smp, name, stage: stages.get(stage) ?? stage, again, days };
  });
  rows.sort((a, b) => b.days - a.days);
  return { rows, rate: rates(state, pid).rate, can: { rate: boardRights(visitor).rate } };
}

/** `a=list&v=rates` */
export function listRates(visitor: Visit): QualityRates {
  const { state, pid, user } = visitor;
  const parts = boardParts(visitor);
  const pieces = parts.flatMap(({ rows }) => rows);
  return {
    ...failureRates(state, pid, user.lang),
    ncr: listNcrs(visitor),
    pending: dueIn(visitor, parts).length,
    sample: { tot: pieces.length, n: sum(pieces, ({ smp }) => !!smp) },
    rate: rates(state, pid).rate,
  };
}
