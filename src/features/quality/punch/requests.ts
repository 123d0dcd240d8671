import { api } from '@/core/server/client';
import { photoUrl } from '@/core/server/site';
import { type PunchSet, readPunchSet } from './records';

export const punchPath = (pid: number, action: string) => `/api/restpunkte.php?a=${action}&pid=${pid}`;

/** With a body it is a change; either way the whole list comes back. */
export const askPunch = (pid: number, action: string, body?: object): Promise<PunchSet> =>
  api(punchPath(pid, action), body).then(readPunchSet);

export const punchPhoto = (pid: number, file: string) =>
  photoUrl(`${punchPath(pid, 'photo')}&f=${encodeURIComponent(file)}`);
