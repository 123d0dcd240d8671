import { api } from '@/core/server/client';
import { photoUrl } from '@/core/server/site';
import { type Checklists, readChecklists } from './records';

/** Which checklists a screen is about: without an area those of workshop and site. */
export type ChecklistScope = { pid: number; area: 'shop' | 'site' | '' };

const pathOf = (pid: number, action: string) => `/api/checklist.php?a=${action}&pid=${pid}`;

/** With a body it is a change; either way all lists come back. */
export const askChecklists = ({ pid, area }: ChecklistScope, action: string, body?: object): Promise<Checklists> =>
  api(pathOf(pid, action) + (area && `&area=${area}`), body).then(readChecklists);

export const uploadPath = (pid: number, item: number) => `${pathOf(pid, 'upload')}&item=${item}`;

export const tickPhoto = (pid: number, file: string) =>
  photoUrl(`${pathOf(pid, 'photo')}&f=${encodeURIComponent(file)}`);
