import { type PickedImage, saveJpeg } from '@/platform/images';
import { pickAndPrepare, shrunkSize } from '@/ui/photos';

/** Photos as data addresses, for records that hold their pictures as text. One that can't be read is left out. */
export const pickDataUrls = async (camera: boolean, limit = 6): Promise<string[]> =>
  (await pickAndPrepare(camera, limit, toDataUrl)).filter(url => url !== '');

async function toDataUrl(image: PickedImage) {
  try {
    const { base64 } = await saveJpeg(image.uri, { compress: 0.72, size: shrunkSize(image, 1600), base64: true });
    return base64 ? `data:image/jpeg;base64,${base64}` : '';
  } catch {
    return '';
  }
}
