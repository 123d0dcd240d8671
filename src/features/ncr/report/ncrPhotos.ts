import { say } from '@/core/dialogs';
import { t } from '@/core/texts';
import { loadPhotos } from '@/shared/report/loadPhotos';
import { photoLoader } from '@/shared/report/photos';
import { ncrPhotoPath } from '../model/photoPath';
import type { NcrRecord } from '../records';

/** Photos by their path, as they stand in a document. */
export type PhotoMap = ReadonlyMap<string, string>;

const MOST = 120;
const LARGEST = 12 * 2 ** 20;
const ROOM = 40 * 2 ** 20;

/** Where all photos of a record lie; empty for those that can't be had. */
const pathsOf = ({ photo_list, multi }: NcrRecord) => [
  ...photo_list.map(ncrPhotoPath),
  ...(multi?.parts ?? []).flatMap(({ photos }) => photos.map(partPhotoPath)),
];

export const partPhotoPath = ({ url }: { url?: string | null }) => (url?.startsWith('/api/') ? url : '');

/** Loads the photos for a document. Says how many it must do without. */
export async function ncrPhotos(record: NcrRecord, most = MOST): Promise<PhotoMap> {
  const all = pathsOf(record);
  const paths = [...new Set(all)].filter(Boolean).slice(0, most);
  const loaded = await loadPhotos(paths, photoLoader(undefined, { largest: LARGEST, room: ROOM }));
  const photos = new Map(paths.flatMap((path, i) => (loaded[i] ? [[path, loaded[i]]] : [])));
  const n = all.filter(path => !photos.has(path)).length;
  if (n) await say(t('{n} fotoğraf belgeye eklenemedi.', { n }));
  return photos;
}
