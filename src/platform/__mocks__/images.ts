import type { PickedImage } from '../images';

/** The phone's camera and photo library in tests: what the user picks next, and whether the camera may be used. */
export const phone = { picks: [] as PickedImage[], left: [] as PickedImage[], isCameraAllowed: true };

export const isCameraAllowed = async () => phone.isCameraAllowed;
export const photosLeft = async () => phone.left.splice(0);
export const takePhoto = async () => phone.picks.slice(0, 1);
export const choosePhotos = async (_limit: number) => phone.picks;

/** Of a picked picture, or of what was made of it. One whose address holds "broken" can't be written. */
export async function saveJpeg(uri: string, { size }: { size?: { width?: number; height?: number } }) {
  const image = phone.picks.find(pick => [pick.uri, `${pick.uri}.jpg`].includes(uri));
  if (!image || uri.includes('broken')) throw new Error(`No picture: ${uri}`);
  const scale = size?.width ? size.width / image.width : size?.height ? size.height / image.height : 1;
  return { uri: `${uri}.jpg`, width: image.width * scale, height: image.height * scale, base64: 'AAAA' };
}

/** So many bytes, all of them 0. */
export const shrunkJpeg = async (_uri: string, bytes: number) => Buffer.alloc(bytes).toString('base64');
