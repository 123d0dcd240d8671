import type { AwBoard, AwCheckKey } from '@/features/work/board/records';
import { mayOnPart } from '../../parts/rights';
import { isOver } from '../../projects/over';
import { refuse } from '../../protocol';
import { rightsOf } from '../../steel/rights';
import { isOneOf, roleIn } from '../../users/rights';
import type { Looker, Visit } from '../rights';

/** The workshop checks its own work; whether a piece may leave only quality staff say. */
export const mayCheck = ({ state, user, pid }: Looker, check: AwCheckKey) =>
  rightsOf(state, user, pid).quality === true ||
  (roleIn(user, 'shop') === 'fabrication_lead' && check !== 'kk' && !isOver(state, pid));

export function boardRights(visitor: Visit): AwBoard['can'] {
  const { state, user, pid, writes } = visitor;
  const { quality = false, sample = false } = rightsOf(state, user, pid);
  const step = writes('shop');
  const report = mayCheck(visitor, 'shape');
  return {
    step,
    report,
    ncr: mayOnPart(state, user, pid, 'check'),
    people: !isOver(state, pid) && isOneOf(user, 'shop', ['admin', 'project_manager', 'fabrication_lead']),
    rate: quality,
    sample,
    readonly: !step && !report,
  };
}

export function need(visitor: Visit, right: keyof AwBoard['can']) {
  if (!boardRights(visitor)[right]) refuse('Bu işlem için yetkiniz yok.', 403);
}
