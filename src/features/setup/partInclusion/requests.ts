import { api } from '@/core/server/client';
import { dropBase } from '@/steel/base';
import { type InclusionRecord, type InclusionRule, readInclusion } from './records';

const address = (pid: number, action: string) => `/api/kapsam.php?a=${action}&pid=${pid}`;

export const loadInclusion = (pid: number) => api<InclusionRecord>(address(pid, 'get')).then(readInclusion);

/** "save" or "undo"; all figures of the project follow. */
export const changeInclusion = (pid: number, action: string, body: object) =>
  api<InclusionRecord>(address(pid, action), body)
    .then(readInclusion)
    .finally(() => dropBase(pid));

export const deleteRule = (pid: number, id: InclusionRule['id']) =>
  api<Pick<InclusionRecord, 'rules'>>(address(pid, 'rule_del'), { id });
