import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { photoUrl } from '@/core/server/site';
import { type ClaimsData, readClaims } from './records';

export const claimsPath = (pid: number, action: string) => `/api/claims.php?a=${action}&pid=${pid}`;

export const askClaims = (pid: number) => api(claimsPath(pid, 'get')).then(readClaims);

/** Sends a change and shows the claims that come back, with what else the reply tells. */
export const changeClaims = <Reply extends object = object>(
  { change }: DataQuery<ClaimsData>,
  pid: number,
  action: string,
  body: object,
) =>
  change(
    () => api(claimsPath(pid, action), body).then(reply => readClaims(reply) as ClaimsData & Reply),
    // A question, such as one about duplicates, comes without them.
    (shown, reply) => (reply.me_id ? reply : shown),
  );

/** Takes a record away as the user saw it; nothing to do where it is gone already. */
export const removeClaim = (
  { look }: DataQuery<ClaimsData>,
  shown: ClaimsData,
  find: (data: ClaimsData) => object | undefined,
  send: () => Promise<unknown>,
) => asSeen({ shown, look, read: data => ({ record: find(data) }), wanted: { record: undefined }, send });

const filePath = (pid: number, file: string) => `${claimsPath(pid, 'photo')}&f=${encodeURIComponent(file)}`;

export const claimPhotoUrl = (pid: number, file: string) => photoUrl(filePath(pid, file));

export { filePath as claimFilePath };
