import { store } from '@/core/deviceStore';
import { confirm, say } from '@/core/dialogs';
import { liveStore } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { userId } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { choosePhotos, isCameraAllowed, type PickedImage, photosLeft, saveJpeg, takePhoto } from '@/platform/images';

/** A photo ready for an upload or the offline queue. */
export type PickedPhoto = PickedImage;

type Size = { width: number; height: number };

/** The new length of the longer side, for a picture that is larger than `most`. */
export function shrunkSize({ width, height }: Size, most: number) {
  if (Math.max(width, height) <= most) return undefined;
  return width >= height ? { width: most } : { height: most };
}

/** The file's name once it is a JPEG. */
export const jpegName = (fileName: string | null | undefined, now = Date.now()) =>
  `${fileName ? fileName.replace(/\.[^.]*$/, '') : `foto-${now}`}.jpg`;

/** How many are being prepared. A form that is saved meanwhile would go without them. */
export const preparing = liveStore(0);

/**
 * Lets the user take a photo or choose some, and prepares them one after the other: several at once don't fit into a
 * phone's memory. Never fails: what goes wrong is said, and nothing is picked.
 */
export async function pickAndPrepare<T>(
  camera: boolean,
  limit: number,
  prepare: (image: PickedImage) => Promise<T>,
): Promise<T[]> {
  try {
    if (camera && !(await isCameraAllowed())) {
      say(t('İzin gerekli'), t('Fotoğraf çekmek için Ayarlar’dan kamera izni verin.'));
      return [];
    }
    const left = (await ownPhotosLeft()).slice(0, limit);
    const isWanted = left.length > 0 && (await isLeftWanted());
    const picked = isWanted ? left : await pick(camera, limit);
    if (picked.length > limit) {
      say(t('Çok fazla fotoğraf'), t('İlk {n} fotoğraf alındı; kalanları sonra ekleyin.', { n: limit }));
    }
    return await prepareAll(picked.slice(0, limit), prepare);
  } catch (error) {
    say(t('Fotoğraf seçilemedi'), messageOf(error));
    return [];
  }
}

/** Who is picking photos, and since when: the phone may close the app behind the camera, and somebody else be there next. */
const PICKING = 'tavik_picking';

async function pick(camera: boolean, limit: number) {
  await store.set(PICKING, `${userId()} ${Date.now()}`);
  return (camera ? takePhoto() : choosePhotos(limit)).finally(() => store.del(PICKING));
}

async function ownPhotosLeft() {
  const [user, openedAt] = (await store.get(PICKING))?.split(' ') ?? [];
  await store.del(PICKING);
  return user === String(userId()) ? photosLeft(Number(openedAt)).catch(() => []) : [];
}

const isLeftWanted = () =>
  confirm(
    t('Son fotoğrafınız duruyor'),
    t('Telefon, siz fotoğraf çekerken uygulamayı kapatmış. O fotoğraf eklensin mi?'),
    t('Ekle'),
  );

async function prepareAll<T>(images: PickedImage[], prepare: (image: PickedImage) => Promise<T>): Promise<T[]> {
  const prepared: T[] = [];
  preparing.write(preparing.read() + 1);
  try {
    for (const image of images) prepared.push(await prepare(image));
    return prepared;
  } finally {
    preparing.write(preparing.read() - 1);
  }
}

/** Photos from the camera or the library, small enough for the server. */
export const pickPhotos = (camera: boolean): Promise<PickedPhoto[]> => pickAndPrepare(camera, 6, toUpload);

async function toUpload(image: PickedImage): Promise<PickedPhoto> {
  try {
    const { uri, width, height } = await saveJpeg(image.uri, { compress: 0.75, size: shrunkSize(image, 2000) });
    return { uri, width, height, mimeType: 'image/jpeg', fileName: jpegName(image.fileName) };
  } catch {
    return image;
  }
}
