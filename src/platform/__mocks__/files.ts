import type { NextPiece } from '../files';

/** The device's files in tests, in memory. A test may read, fill and break them. */
export const disk = new Map<string, Uint8Array>();

export const fileIn = (folder: string, ...path: string[]) => `file:///${[folder, ...path].join('/')}`;
export async function namesIn(folder: string, name: string) {
  const place = fileIn(folder, name, '');
  return [...disk.keys()].filter(uri => uri.startsWith(place)).map(uri => uri.slice(place.length));
}
export const sizeOf = async (uri: string) => disk.get(uri)?.byteLength ?? null;
/** When each was written, for the tests that ask. */
export const times = new Map<string, number>();
export const writtenAt = async (uri: string) => times.get(uri) ?? 0;
export const readText = async (uri: string) => Buffer.from(read(uri)).toString('utf8');
export const readBytes = async (uri: string) => read(uri);
export const readBase64 = async (uri: string) => Buffer.from(read(uri)).toString('base64');
export const writeText = async (uri: string, text: string) => void disk.set(uri, Buffer.from(text, 'utf8'));
export const writeBytes = async (uri: string, bytes: Uint8Array) => void disk.set(uri, bytes);
export const writeBase64 = async (uri: string, base64: string) => void disk.set(uri, Buffer.from(base64, 'base64'));
export async function writePieces(uri: string, next: NextPiece) {
  disk.set(uri, new Uint8Array());
  for (let piece = await next(); piece; piece = await next()) disk.set(uri, Buffer.concat([read(uri), piece]));
}
export const copy = async (from: string, to: string) => void disk.set(to, read(from));
export const remove = async (uri: string) => void disk.delete(uri);
export async function removeFolder(folder: string, name: string) {
  for (const below of await namesIn(folder, name)) disk.delete(fileIn(folder, name, below));
}
export const shownAt = async (uri: string) => uri;

export async function move(from: string, to: string) {
  await copy(from, to);
  disk.delete(from);
}

function read(uri: string): Uint8Array {
  const bytes = disk.get(uri);
  if (!bytes) throw new Error(`No such file: ${uri}`);
  return bytes;
}
