import { fileIn, move, readText, sizeOf, writeText } from '@/platform/files';
import type { OfflineItem } from './records';

const NAME = 'tavik-offline-queue';

const FILE = fileIn('documents', `${NAME}.json`);

/** Each new list is written here and then moved into place. The move deletes the old file first. */
const NEXT = fileIn('documents', `${NAME}.next.json`);

/** The list as the last run of the app left it. A file that can't be read is set aside: it may still be rescued. */
export async function readQueue(): Promise<OfflineItem[]> {
  for (const uri of [FILE, NEXT]) {
    if (!(await sizeOf(uri))) continue;
    const items = await readText(uri).then(parse, () => null);
    if (items) return items;
    await move(uri, fileIn('documents', `${NAME}.unreadable-${Date.now()}.json`));
  }
  return [];
}

function parse(text: string): OfflineItem[] | null {
  try {
    const items = JSON.parse(text);
    return Array.isArray(items) && items.every(isItem) ? items : null;
  } catch {
    return null;
  }
}

const isItem = (item: OfflineItem | null) => Array.isArray(item?.ops) && Array.isArray(item.res);

/** Only one call at a time. When it fails, the next start finds the list as it was before. */
export async function saveQueue(items: OfflineItem[]): Promise<void> {
  if (await isMoveDue()) await move(NEXT, FILE);
  await writeText(NEXT, JSON.stringify(items));
  try {
    await move(NEXT, FILE);
  } catch (error) {
    if (!(await isMoveDue())) throw error;
  }
}

/** A move broke off after it had deleted the old file: the new one is the only one. */
const isMoveDue = async () => !(await sizeOf(FILE)) && !!(await sizeOf(NEXT));
