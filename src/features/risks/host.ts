import type { PageHost } from '@/core/data/host';
import { session } from '@/core/session/session';
import type { RiskRegister } from './records';

/** Every change is answered with the whole register. */
export type RiskHost = PageHost<RiskRegister, RiskRegister> & { pid: number };

/** Those that the user has entered: a colleague may have taken up the same suggestion. */
export const ownRisks = ({ rows }: RiskRegister) =>
  rows.filter(({ created_by }) => created_by === session.read().me?.user.name);
