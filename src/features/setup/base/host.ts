import type { PageHost } from '@/core/data/host';
import type { PersonReply } from '../people/records';
import type { SetupRecord } from './records';

/** What the page with all steps gives to the parts that stand on it. */
export type SetupHost = PageHost<SetupRecord, PersonReply> & { pid: number };
