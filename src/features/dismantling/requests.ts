import { api } from '@/core/server/client';
import { photoUrl } from '@/core/server/site';
import { postFiles } from '@/shared/forms/postFiles';
import type { PickedPhoto } from '@/ui/photos';
import { type DismantlingLog, type DismantlingRow, readLog } from './records';

const path = (pid: number, action: string) => `/api/demontaj.php?a=${action}&pid=${pid}`;

/** With a body it is a change; either way the whole log comes back. */
export const askLog = <Log extends DismantlingLog>(pid: number, action: string, body?: object) =>
  api(path(pid, action), body).then(reply => readLog(reply) as Log);

/** Its entry has one photo: a new one takes the place of the old. What comes back is the log, or only some of it. */
export const postPhoto = (pid: number, id: number, photo: PickedPhoto) =>
  postFiles<Partial<DismantlingLog>>(`${path(pid, 'photo_upload')}&id=${id}`, {}, [photo], {
    part: 'file',
    name: `demontaj-${Date.now()}.jpg`,
  });

/** Phones keep pictures by their address: with the last change in it, a new photo has a new one. */
export const photoOf = (pid: number, { id, at, upd }: DismantlingRow) =>
  photoUrl(`${path(pid, 'photo')}&id=${id}&v=${encodeURIComponent(upd?.at ?? at ?? '')}`);
