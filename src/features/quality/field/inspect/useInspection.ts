import { useEffect, useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { useLive } from '@/core/liveStore';
import { offline, onSent, QUEUED_MSG, write } from '@/core/offline/queue';
import { api } from '@/core/server/client';
import type { ApiReply } from '@/core/server/request';
import { dotted, t } from '@/core/texts';
import type { PickedPhoto } from '@/ui/photos';
import { withPhotos } from '../../model/items';
import { type Inspection, type Person, readInspectionList, readInspectionUpload } from '../../records';
import { untilSent } from '../kit/untilSent';
import { resultKey } from './resultForm';

export type OpenedInspection = { inspection: Inspection; today: string; users: Person[] };

export type InspectionQuery = ReturnType<typeof useInspection>;

async function load(id: string): Promise<OpenedInspection> {
  const list = readInspectionList(await api('/api/inspections.php?a=list&mine=1'));
  const inspection = list.inspections.find(each => String(each.id) === id);
  if (!inspection) throw new Error(t('Denetim bulunamadı — size atanmış olmayabilir.'));
  return { inspection, today: list.today, users: list.users };
}

/** Where the photos of an inspection go, or of one of its items. */
const uploadPath = (id: number | string, item?: number) =>
  `/api/inspections.php?a=upload&id=${id}&mine=1${item === undefined ? '' : `&item=${item}`}`;

/** Takes the server's answer to an upload into the record. */
function takeReply(opened: OpenedInspection, path: string, reply: ApiReply): OpenedInspection {
  const { id, checklist } = opened.inspection;
  const place = checklist.findIndex((_, i) => path === uploadPath(id, i));
  return { ...opened, inspection: withPhotos(opened.inspection, readInspectionUpload(reply), place) };
}

/** One of the user's own inspections, with what of it still waits on the phone. */
export function useInspection(id: string) {
  const query = useData(() => load(id), [id], { key: `inspect ${id}` });
  const { pending, failed } = useLive(offline);
  const unsent = [...failed, ...pending];
  /** Several run at once when a photo is taken while another is on its way. */
  const [uploads, setUploads] = useState(0);

  useEffect(
    () =>
      onSent(({ key, ops }, replies) => {
        if (key === resultKey(id)) query.reload();
        for (const [i, { path }] of ops.entries()) {
          const reply = replies[i];
          if (!reply || !path.startsWith(uploadPath(id))) continue;
          query.change(
            async () => reply,
            opened => takeReply(opened, path, reply),
          );
        }
      }),
    [id],
  );

  async function addPhotos(photos: PickedPhoto[], item?: number): Promise<void> {
    const { seq } = query.data?.inspection ?? {};
    const path = uploadPath(id, item);
    const label = dotted(
      `D-${seq}`,
      t('{n} fotoğraf', { n: photos.length }),
      item !== undefined && t('madde {n}', { n: item + 1 }),
    );
    setUploads(n => n + 1);
    try {
      const written = await untilSent(() =>
        query.change(
          () => write({ kind: 'photo', label, ops: [{ path, files: photos }] }),
          (opened, reply) => (reply.queued ? opened : takeReply(opened, path, reply.data)),
        ),
      );
      if (written?.queued) say(t('Fotoğraf sıraya alındı'), QUEUED_MSG);
      else if (written?.data.warning) say(t('Bazı fotoğraflar yüklenemedi'), written.data.warning);
    } finally {
      setUploads(n => n - 1);
    }
  }

  return {
    ...query,
    /** The user's last result that the server doesn't have. */
    waiting: unsent.filter(({ key }) => key === resultKey(id)).at(-1),
    /** Photos that the server doesn't have: of the inspection, or of one of its items. */
    waitingPhotos(item?: number) {
      const ops = unsent.flatMap(({ ops, done }) => ops.slice(done));
      return ops.flatMap(({ path, files }) => (path === uploadPath(id, item) ? (files ?? []) : []));
    },
    addPhotos,
    isUploading: uploads > 0,
  };
}
