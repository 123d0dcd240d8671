import type { NextPiece } from './files';

/** The same as files.ts, kept in the browser's private file system under addresses that begin with "opfs:". */
export type Folder = 'documents' | 'cache';

export const fileIn = (folder: Folder, ...path: string[]) => `opfs:/${[folder, ...path].join('/')}`;

export async function namesIn(folder: Folder, name: string): Promise<string[]> {
  try {
    const found = await place(fileIn(folder, name, ''), false);
    return await Array.fromAsync(found.folder.keys());
  } catch {
    return [];
  }
}

export async function sizeOf(uri: string): Promise<number | null> {
  try {
    return (await open(uri)).size;
  } catch {
    return null;
  }
}

export async function writtenAt(uri: string): Promise<number> {
  const file = await open(uri).catch(() => null);
  return file instanceof File ? file.lastModified : 0;
}

export const readText = async (uri: string) => (await open(uri)).text();
export const readBytes = async (uri: string) => new Uint8Array(await (await open(uri)).arrayBuffer());

export async function readBase64(uri: string): Promise<string> {
  const blob = await open(uri);
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}

export const writeText = (uri: string, text: string) => write(uri, text);
export const writeBytes = (uri: string, bytes: Uint8Array) => write(uri, bytes as Uint8Array<ArrayBuffer>);
export const writeBase64 = async (uri: string, base64: string) =>
  write(uri, await (await fetch(`data:application/octet-stream;base64,${base64}`)).blob());

export async function writePieces(uri: string, next: NextPiece) {
  const all: Uint8Array<ArrayBuffer>[] = [];
  for (let piece = await next(); piece; piece = await next()) all.push(piece as Uint8Array<ArrayBuffer>);
  await write(uri, new Blob(all));
}

export const copy = async (from: string, to: string) => write(to, await open(from));

export async function move(from: string, to: string) {
  await copy(from, to);
  await remove(from);
}

export const removeFolder = (folder: Folder, name: string) => remove(fileIn(folder, name));

export async function remove(uri: string) {
  try {
    const { folder, name } = await place(uri, false);
    await folder.removeEntry(name, { recursive: true });
  } catch (error) {
    if ((error as Error).name !== 'NotFoundError') throw error;
  }
}

/** The address lives as long as the page: only pictures that the user opens come here. */
export const shownAt = async (uri: string) => (isOwn(uri) ? URL.createObjectURL(await open(uri)) : uri);

const isOwn = (uri: string) => uri.startsWith('opfs:/');

/** A file of ours, or one that a picker gave (a blob or data address). */
export async function open(uri: string): Promise<Blob> {
  if (!isOwn(uri)) return (await fetch(uri)).blob();
  const { folder, name } = await place(uri, false);
  return (await folder.getFileHandle(name)).getFile();
}

async function write(uri: string, content: FileSystemWriteChunkType) {
  const { folder, name } = await place(uri, true);
  const handle = await folder.getFileHandle(name, { create: true });
  // The stream writes beside the file and swaps it in when it closes.
  const stream = await handle.createWritable();
  await stream.write(content);
  await stream.close();
}

async function place(uri: string, create: boolean) {
  const path = uri.slice('opfs:/'.length).split('/');
  const name = path.pop() ?? '';
  let folder = await navigator.storage.getDirectory();
  for (const part of path) folder = await folder.getDirectoryHandle(part, { create });
  return { folder, name };
}
