import { ImageManipulator, type ImageRef, SaveFormat } from 'expo-image-manipulator';
import * as Picker from 'expo-image-picker';
import { fileIn, namesIn, sizeOf, writtenAt } from './files';

/** A picture as the phone gives it. A size that it doesn't know is 0. */
export type PickedImage = {
  uri: string;
  width: number;
  height: number;
  fileName?: string | null;
  mimeType?: string | null;
};

const OPTIONS: Picker.ImagePickerOptions = { mediaTypes: 'images', quality: 0.8 };

/** Asks the user when the phone has no answer yet. */
export const isCameraAllowed = async () => (await Picker.requestCameraPermissionsAsync()).granted;

/** Where the camera writes its photo, below the cache. */
const TAKEN = 'ImagePicker';

/**
 * The photos of a user whose app the phone has closed behind the camera, which he opened at that time. The toolkit keeps
 * them only when the phone has closed the screen; after the end of the whole app the photo still lies in its file.
 */
export async function photosLeft(openedAt: number): Promise<PickedImage[]> {
  const result = await Picker.getPendingResultAsync().catch(() => null);
  if (result && 'assets' in result && result.assets) return result.assets;
  for (const name of await namesIn('cache', TAKEN)) {
    const uri = fileIn('cache', TAKEN, name);
    // Without a photo the file is there too, but empty.
    if ((await sizeOf(uri)) && (await writtenAt(uri)) >= openedAt) return [await saveJpeg(uri, { compress: 0.8 })];
  }
  return [];
}

/** None when the user thinks better of it. */
export async function takePhoto(): Promise<PickedImage[]> {
  return (await Picker.launchCameraAsync(OPTIONS)).assets ?? [];
}

/** The photos chosen in the phone's library. Browsers and old phones let the user choose more than `limit`. */
export async function choosePhotos(limit: number): Promise<PickedImage[]> {
  const several = { allowsMultipleSelection: limit > 1, selectionLimit: limit };
  const { assets } = await Picker.launchImageLibraryAsync({ ...OPTIONS, ...several });
  return assets ?? [];
}

type JpegOptions = {
  /** From 0 to 1. */
  compress: number;
  /** The new length of one side; the other keeps the proportion. */
  size?: { width: number } | { height: number };
  /** Also gives the file's content as text. */
  base64?: boolean;
};

/** Writes the picture anew as a JPEG file in the cache. */
export async function saveJpeg(picture: string | ImageRef, { size, ...options }: JpegOptions) {
  const context = ImageManipulator.manipulate(picture);
  if (size) context.resize(size);
  const image = await context.renderAsync().finally(() => context.release());
  return image.saveAsync({ ...options, format: SaveFormat.JPEG }).finally(() => image.release());
}

/** What a pixel of a building site takes in such a JPEG, with all its detail. */
const BYTES_PER_PIXEL = 0.25;

/** The picture as a JPEG of about so many bytes, in Base64. */
export async function shrunkJpeg(uri: string, bytes: number): Promise<string> {
  const whole = await ImageManipulator.manipulate(uri).renderAsync();
  const scale = Math.min(1, Math.sqrt(bytes / BYTES_PER_PIXEL / (whole.width * whole.height)));
  const options = { compress: 0.6, size: { width: Math.ceil(whole.width * scale) }, base64: true };
  const { base64 = '' } = await saveJpeg(whole, options).finally(() => whole.release());
  return base64;
}
