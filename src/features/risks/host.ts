import type { PageHost } from '@/core/data/host';
import type { RiskRegister } from './records';

/** Every change is answered with the whole register. */
export type RiskHost = PageHost<RiskRegister, RiskRegister> & { pid: number };
