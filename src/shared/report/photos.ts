import { download } from '@/core/server/download';

// Documents are printed outside the signed-in session: their photos travel inside the page.

export type PhotoFile = { mime: string; bytes: Uint8Array };

const TYPES = ['image/jpeg', 'image/png', 'image/webp'];

/** Long enough for a large photo over a weak connection. */
const TIMEOUT_MS = 60_000;

/** A photo that the server gives only to signed-in users. */
export async function fetchPhoto(path: string): Promise<PhotoFile> {
  const { ok, type, bytes } = await download(path, { limit: TIMEOUT_MS });
  if (!ok) throw new Error('Image unavailable');
  if (!TYPES.includes(type)) throw new Error('Invalid image');
  return { mime: type, bytes };
}

type Limits = {
  /** Bytes of one photo. */
  largest?: number;
  /** Bytes of all photos together; a smaller one may still fit after one that didn't. */
  room?: number;
};

/**
 * Gives photos as data addresses, each fetched once however often a document shows it, and null for one that it must
 * do without. That one is tried again when it is asked for again.
 */
export function photoLoader(fetcher = fetchPhoto, { largest = Infinity, room = Infinity }: Limits = {}) {
  const loaded = new Map<string, string>();
  return async (path: string): Promise<string | null> => {
    const known = loaded.get(path);
    if (known) return known;
    const photo = await fetcher(path).catch(() => null);
    if (!photo || !TYPES.includes(photo.mime) || photo.bytes.length > Math.min(largest, room)) return null;
    room -= photo.bytes.length;
    const address = `data:${photo.mime};base64,${imageBase64(photo.bytes)}`;
    loaded.set(path, address);
    return address;
  };
}

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const CODES = Uint8Array.from(ALPHABET, sign => sign.charCodeAt(0));
const PADDING = '='.charCodeAt(0);

/** Divides by three, and its text is no longer than what a function takes as arguments. */
const BLOCK = 6144;

/** Standard Base64, made block by block: a photo has a million bytes. */
export function imageBase64(bytes: Uint8Array): string {
  const blocks: string[] = [];
  for (let start = 0; start < bytes.length; start += BLOCK) {
    const codes = encodeBlock(bytes.subarray(start, start + BLOCK));
    // Not spread: the phone's engine would walk through them one by one.
    blocks.push(String.fromCharCode.apply(null, codes as unknown as number[]));
  }
  return blocks.join('');
}

function encodeBlock(bytes: Uint8Array): Uint8Array {
  const codes = new Uint8Array(Math.ceil(bytes.length / 3) * 4);
  for (let from = 0, to = 0; from < bytes.length; from += 3, to += 4) {
    const bits = ((bytes[from] ?? 0) << 16) | ((bytes[from + 1] ?? 0) << 8) | (bytes[from + 2] ?? 0);
    codes[to] = CODES[bits >> 18] as number;
    codes[to + 1] = CODES[(bits >> 12) & 63] as number;
    codes[to + 2] = CODES[(bits >> 6) & 63] as number;
    codes[to + 3] = CODES[bits & 63] as number;
  }
  const missing = (3 - (bytes.length % 3)) % 3;
  return codes.fill(PADDING, codes.length - missing);
}
