import type { PageHost } from '@/core/data/host';
import type { PunchSet } from './records';

/** Every change is answered with the whole list. */
export type PunchHost = PageHost<PunchSet, PunchSet> & { pid: number };
