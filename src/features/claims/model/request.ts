import { api } from '@/core/server/client';
import { photoUrl } from '@/core/server/site';
import { readClaims } from './records';

export const claimsPath = (pid: number, action: string) => `/api/claims.php?a=${action}&pid=${pid}`;

export const askClaims = (pid: number) => api(claimsPath(pid, 'get')).then(readClaims);

const filePath = (pid: number, file: string) => `${claimsPath(pid, 'photo')}&f=${encodeURIComponent(file)}`;

export const claimPhotoUrl = (pid: number, file: string) => photoUrl(filePath(pid, file));

export { filePath as claimFilePath };
