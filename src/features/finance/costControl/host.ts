import type { PageHost } from '@/core/data/host';
import type { CostControl } from './records';

/** What the page gives its parts. */
export type CostHost = PageHost<CostControl, CostControl> & { pid: number };
