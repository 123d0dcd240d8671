import { fileIn, remove, writeBase64 } from './files';
import { shrunkJpeg } from './images';

/** Android's web view shows and prints nothing at all of a page with more characters. */
const LONGEST = 15_000_000;

const PHOTO = /(data:image\/\w+;base64,[\w+/=]+)/;

/** The page as the phone can show and print it: the largest photos of one that is too long are made smaller. */
export async function fitPage(html: string): Promise<string> {
  if (html.length <= LONGEST) return html;
  // Every second part is a photo.
  const parts = html.split(PHOTO);
  const photos = parts.filter((_, i) => i % 2);
  const texts = photos.reduce((rest, photo) => rest - photo.length, html.length);
  // How long each becomes can't be told exactly.
  const share = (0.8 * (LONGEST - texts)) / photos.length;
  const shrunk = new Map<string, string>();
  for (const photo of new Set(photos)) if (photo.length > share) shrunk.set(photo, await shrink(photo, share));
  return parts.map(part => shrunk.get(part) ?? part).join('');
}

async function shrink(photo: string, length: number): Promise<string> {
  const uri = fileIn('cache', `tavik-photo-${Date.now()}`);
  await writeBase64(uri, photo.replace(/^[^,]*,/, ''));
  try {
    return `data:image/jpeg;base64,${await shrunkJpeg(uri, (length * 3) / 4)}`;
  } catch {
    // What the phone can't read, its web view couldn't show either.
    return 'data:,';
  } finally {
    await remove(uri);
  }
}
