import type { PageHost } from '@/core/data/host';
import type { Checklists } from './records';

/** Every change is answered with all lists. */
export type ChecklistsHost = PageHost<Checklists, Checklists> & { pid: number };
