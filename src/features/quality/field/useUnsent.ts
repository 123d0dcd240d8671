import { useEffect, useState } from 'react';
import { say } from '@/core/dialogs';
import { useLive } from '@/core/liveStore';
import { held, offline, onSent, QUEUED_MSG, removeItem, write } from '@/core/offline/queue';
import type { WriteRequest } from '@/core/offline/records';
import { dotted, t } from '@/core/texts';
import { type PickedPhoto, preparing } from '@/ui/photos';
import { type InspScope, inspectionPath } from '../host';
import { type Inspection, type InspectionUploadReply, readInspectionUpload } from '../records';
import { untilSent } from './kit/untilSent';

/** Names an inspection's result for the queue: a later one takes the place of one that still waits. */
export const resultKey = (id: number) => `inspect:${id}`;

/** Whether it was recorded and only waits for a connection. */
export const useIsRecorded = (id: number) => useLive(offline).pending.some(({ key }) => key === resultKey(id));

/** Hands over a result. It also stands for those that were refused. */
export async function writeResult<T>(request: WriteRequest) {
  const before = await held(request.key ?? '');
  const written = await write<T>(request);
  for (const item of before) if (item.state === 'failed') await removeItem(item.id);
  return written;
}

/** What a request brings photos of: an inspection, or one of its items. */
function targetOf(path: string) {
  const [, id, item] = /^\/api\/inspections\.php\?a=upload.*&id=(\d+)(?:&item=(\d+))?$/.exec(path) ?? [];
  return { id: Number(id), item: item === undefined ? undefined : Number(item) };
}

/** What the phone holds of an inspection, from whichever screen; `take` gets the answers to its photos. */
export function useUnsent(
  { id, seq }: Pick<Inspection, 'id' | 'seq'>,
  scope: InspScope,
  take: (reply: InspectionUploadReply, item?: number) => void,
) {
  const { pending, failed } = useLive(offline);
  const unsent = [...failed, ...pending];
  const isPreparing = useLive(preparing) > 0;
  /** Several run at once when a photo is taken while another is on its way. */
  const [uploads, setUploads] = useState(0);

  useEffect(
    () =>
      onSent(({ ops }, replies) => {
        for (const [i, { path }] of ops.entries()) {
          const target = targetOf(path);
          if (replies[i] && target.id === id) take(readInspectionUpload(replies[i]), target.item);
        }
      }),
    [id],
  );

  async function addPhotos(photos: PickedPhoto[], item?: number): Promise<void> {
    const label = dotted(
      `D-${seq}`,
      t('{n} fotoğraf', { n: photos.length }),
      item !== undefined && t('madde {n}', { n: item + 1 }),
    );
    const target = `&id=${id}${item === undefined ? '' : `&item=${item}`}`;
    const ops = [{ path: inspectionPath(scope, 'upload', target), files: photos }];
    setUploads(n => n + 1);
    try {
      const written = await untilSent(() => write({ kind: 'photo', label, ops }));
      if (written?.queued) return void say(t('Fotoğraf sıraya alındı'), QUEUED_MSG);
      if (!written) return;
      const reply = readInspectionUpload(written.data);
      take(reply, item);
      if (reply.warning) say(t('Bazı fotoğraflar yüklenemedi'), reply.warning);
    } finally {
      setUploads(n => n - 1);
    }
  }

  return {
    /** The last result that the server doesn't have. */
    waiting: unsent.filter(({ key }) => key === resultKey(id)).at(-1),
    /** Photos that the server doesn't have: of the inspection, or of one of its items. */
    waitingPhotos(item?: number) {
      const ops = unsent.flatMap(({ ops, done }) => ops.slice(done));
      return ops.flatMap(({ path, files = [] }) => {
        const target = targetOf(path);
        return target.id === id && target.item === item ? files : [];
      });
    },
    addPhotos,
    isUploading: uploads > 0 || isPreparing,
  };
}
