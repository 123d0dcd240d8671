import { api } from '@/core/server/client';
import { type ChecklistRecord, readChecklist } from './records';

const address = (pid: number, action: string) => `/api/setup.php?a=${action}&pid=${pid}`;

export const loadChecklist = (pid: number) => api<ChecklistRecord>(address(pid, 'get')).then(readChecklist);

/** Sends a change; the whole record comes back. */
export const saveChecklist = (pid: number, action: string, body: object) =>
  api<ChecklistRecord>(address(pid, action), body).then(readChecklist);
