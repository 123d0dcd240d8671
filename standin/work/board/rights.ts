import type { AwBoard, AwCheckKey } from '@/features/work/board/records';
import { mayOnPart } from '../../parts/rights';
import { refuse } from '../../protocol';
import type { Account } from '../../state';
import { rightsOf } from '../../steel/rights';
import { roleOf } from '../../users/roles';
import type { Visit } from '../rights';

/** The workshop checks its own work; whether a piece may leave only quality staff say. */
export const mayCheck = (user: Account, check: AwCheckKey) =>
  rightsOf(user).quality === true || (roleOf(user) === 'fabrication_lead' && check !== 'kk');

export function boardRights({ user, writes }: Visit): AwBoard['can'] {
  const { quality = false, pack = false, edit = false } = rightsOf(user);
  const step = writes('shop');
  const report = mayCheck(user, 'shape');
  return {
    step,
    report,
    ncr: mayOnPart(user, 'check'),
    people: pack,
    rate: quality,
    sample: quality || edit,
    readonly: !step && !report,
  };
}

export function need(visitor: Visit, right: keyof AwBoard['can']) {
  if (!boardRights(visitor)[right]) refuse('Bu işlem için yetkiniz yok.', 403);
}
