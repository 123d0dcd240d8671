import { Directory, File, Paths } from 'expo-file-system';

export type Folder = 'documents' | 'cache';

/** The address of a file in one of the app's own folders. */
export function fileIn(folder: Folder, ...path: string[]): string {
  // Joined by the toolkit, a name with square brackets would make an address that the phone refuses.
  return root(folder).uri + path.map(encodeURIComponent).join('/');
}

const root = (folder: Folder) => (folder === 'documents' ? Paths.document : Paths.cache);

/** The names of what lies in a folder below: none when there is no such folder. */
export async function namesIn(folder: Folder, name: string): Promise<string[]> {
  const directory = new Directory(root(folder), name);
  return directory.exists ? directory.list().map(file => file.name) : [];
}

/** Its size in bytes, or null when there is no such file. */
export async function sizeOf(uri: string): Promise<number | null> {
  const file = new File(uri);
  return file.exists ? file.size : null;
}

/** When it was last written, in milliseconds; 0 when there is no such file. */
export const writtenAt = async (uri: string): Promise<number> => new File(uri).info().modificationTime ?? 0;

export const readText = (uri: string) => new File(uri).text();
export const readBytes = async (uri: string): Promise<Uint8Array> => new File(uri).bytes();
export const readBase64 = (uri: string) => new File(uri).base64();

/** Writing makes the folders above the file and replaces a file of that name. */
export async function writeText(uri: string, text: string) {
  fresh(uri).write(text);
}

export async function writeBytes(uri: string, bytes: Uint8Array) {
  fresh(uri).write(bytes);
}

/** Gives what comes next, and nothing at the end. */
export type NextPiece = () => Promise<Uint8Array | undefined>;

/** Writes what is still on its way, piece by piece: the whole may not fit into the phone's memory. */
export async function writePieces(uri: string, next: NextPiece) {
  const writer = fresh(uri).writableStream().getWriter();
  try {
    for (let piece = await next(); piece; piece = await next()) await writer.write(piece);
  } finally {
    await writer.close();
  }
}

export async function writeBase64(uri: string, base64: string) {
  fresh(uri).write(base64, { encoding: 'base64' });
}

export async function copy(from: string, to: string) {
  await new File(from).copy(makeWay(to));
}

/** Replaces a file of the new name. It goes first: a stop in between leaves only the file under its old name. */
export async function move(from: string, to: string) {
  await new File(from).move(makeWay(to));
}

export async function remove(uri: string) {
  const file = new File(uri);
  if (file.exists) file.delete();
}

/** Removes a folder with all that lies in it. */
export async function removeFolder(folder: Folder, name: string) {
  const directory = new Directory(root(folder), name);
  if (directory.exists) directory.delete();
}

/** An address that a picture on screen can load. */
export const shownAt = async (uri: string) => uri;

function fresh(uri: string): File {
  const file = makeWay(uri);
  file.create();
  return file;
}

function makeWay(uri: string): File {
  const file = new File(uri);
  new Directory(file.parentDirectory).create({ intermediates: true, idempotent: true });
  if (file.exists) file.delete();
  return file;
}
