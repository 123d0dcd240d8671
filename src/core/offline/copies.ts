import { copy, fileIn, namesIn, remove } from '@/platform/files';
import type { OfflineItem, QueuedFile } from './records';

const FOLDER = 'tavik-offline';

/** Where a queue file lies that couldn't be read: whatever is rescued from it needs the copies beside it. */
export const SET_ASIDE = 'unreadable-';

export const inFolder = (name: string) => fileIn('documents', FOLDER, name);

const copiesOf = (items: OfflineItem[]) =>
  items.flatMap(item => item.ops.flatMap(op => (op.files ?? []).filter(file => file.own).map(({ uri }) => uri)));

/** The item for the queue file, with copies of what it has yet to send: the phone cleans up behind its pickers. */
export async function withCopies({ isNew, ...item }: OfflineItem): Promise<OfflineItem> {
  const ops = item.ops.map(async (op, i) => {
    if (!op.files || i < item.done) return op;
    const files = op.files.map((file, n) => copied(file, `${item.id}-${i}-${n}`));
    return { ...op, files: await Promise.all(files) };
  });
  return { ...item, ops: await Promise.all(ops) };
}

/** Where there is no room for a copy, the picked file must do. */
async function copied(file: QueuedFile, name: string): Promise<QueuedFile> {
  const extension = (file.fileName ?? '').split('.').at(-1)?.slice(0, 5).replace(/\W/g, '');
  const uri = inFolder(`${name}.${extension || 'jpg'}`);
  try {
    await copy(file.uri, uri);
    return { ...file, uri, own: true };
  } catch {
    await remove(uri).catch(() => {});
    return file;
  }
}

/** Deletes the copies that one list names and the other doesn't. */
export async function deleteCopies(of: OfflineItem[], butOf: OfflineItem[]): Promise<void> {
  const needed = new Set(copiesOf(butOf));
  for (const uri of copiesOf(of)) if (!needed.has(uri)) await remove(uri).catch(() => {});
}

/** Deletes what no item names: the app was stopped after it had made a copy, or before it could delete one. */
export async function sweepCopies(items: OfflineItem[]): Promise<void> {
  const names = await namesIn('documents', FOLDER);
  if (names.some(name => name.startsWith(SET_ASIDE))) return;
  const needed = new Set(copiesOf(items).map(uri => uri.split('/').at(-1)));
  for (const name of names) if (!needed.has(name)) await remove(inFolder(name)).catch(() => {});
}
