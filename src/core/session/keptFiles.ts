import { copy, fileIn, namesIn, remove } from '@/platform/files';
import { newId } from '../newId';

const FOLDER = 'tavik-unsaved';

/** Where the app's own copy of a picked file lies, by the address that the picker gave; empty when there is none. */
const copies = new Map<string, string>();

type PickedFile = { uri: string };

export const isFile = (value: unknown): value is PickedFile =>
  typeof value === 'object' && value !== null && 'uri' in value && typeof value.uri === 'string';

export const filesIn = (value: unknown): PickedFile[] =>
  isFile(value) ? [value] : typeof value === 'object' && value !== null ? Object.values(value).flatMap(filesIn) : [];

const isCopy = (uri: string) => uri.startsWith(fileIn('documents', FOLDER, ''));

export const copyOf = (uri: string) => (isCopy(uri) ? uri : copies.get(uri));

/** Makes one, once for each file. False where it can't be read, or there is no room. */
export async function hasCopy(uri: string): Promise<boolean> {
  if (copyOf(uri) === undefined) {
    const place = fileIn('documents', FOLDER, `${newId('f')}.${/\.(\w{1,5})$/.exec(uri)?.[1] ?? 'jpg'}`);
    await copy(uri, place).then(
      () => copies.set(uri, place),
      () => copies.set(uri, ''),
    );
  }
  return !!copyOf(uri);
}

/** Deletes those that no form needs any more. `text` names all others. */
export async function sweepCopies(text: string): Promise<void> {
  // Picked again, a file needs a new one.
  for (const [uri, place] of copies) if (!text.includes(place)) copies.delete(uri);
  for (const name of await namesIn('documents', FOLDER)) {
    if (!text.includes(name)) await remove(fileIn('documents', FOLDER, name));
  }
}
