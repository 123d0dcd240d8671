import { fileIn, move, readText, remove, sizeOf, writeText } from '@/platform/files';
import { inFolder, SET_ASIDE } from './copies';
import type { OfflineItem } from './records';

const NAME = 'tavik-offline-queue';

const FILE = fileIn('documents', `${NAME}.json`);

/** Each new list is written here and then moved into place. The move deletes the old file first. */
const NEXT = fileIn('documents', `${NAME}.next.json`);

/** Keeps room for the next list: a phone too full to note what it has sent would send it again after a restart. */
const RESERVE = fileIn('documents', `${NAME}.reserve`);
const SPARE_BYTES = 65_536;

/** The list as the last run of the app left it. One damaged item hides none of the others. */
export async function readQueue(): Promise<OfflineItem[]> {
  const isAlone = await isMoveDue();
  if (!isAlone && !(await sizeOf(FILE))) return [];
  const { items, isWhole } = await readText(isAlone ? NEXT : FILE).then(itemsIn, () => itemsIn(''));
  // A first list that was never finished is nobody's loss; anything else may still be rescued.
  if (!isWhole) await (isAlone ? remove(NEXT) : setAside(items)).catch(() => {});
  return items;
}

function itemsIn(text: string): { items: OfflineItem[]; isWhole: boolean } {
  try {
    const found = JSON.parse(text);
    const items = found.filter(isItem);
    return { items, isWhole: items.length === found.length };
  } catch {
    return { items: [], isWhole: false };
  }
}

const isItem = (item: OfflineItem | null) =>
  Array.isArray(item?.ops) &&
  item.ops.every(op => typeof op?.path === 'string') &&
  Array.isArray(item.res) &&
  typeof item.done === 'number';

async function setAside(items: OfflineItem[]) {
  await writeNext(JSON.stringify(items), true);
  await move(FILE, inFolder(`${SET_ASIDE}${Date.now()}.json`));
  await move(NEXT, FILE);
}

/**
 * Only one call at a time. When it fails, the next start finds the list as it was before. A new write is stored only if
 * there is room for it beside the reserve, which is for noting what has already happened.
 */
export async function saveQueue(items: OfflineItem[], hasNew = false): Promise<void> {
  if (await isMoveDue()) await move(NEXT, FILE);
  const text = JSON.stringify(items);
  if (((await sizeOf(RESERVE)) ?? 0) < text.length) {
    const reserved = writeText(RESERVE, ' '.repeat(text.length + SPARE_BYTES));
    await (hasNew ? reserved : reserved.catch(() => {}));
  }
  await writeNext(text, !hasNew);
  try {
    await move(NEXT, FILE);
  } catch (error) {
    if (!(await isMoveDue())) throw error;
  }
}

async function writeNext(text: string, mayUseReserve: boolean) {
  try {
    await writeText(NEXT, text);
  } catch (error) {
    await remove(NEXT);
    if (!mayUseReserve) throw error;
    await remove(RESERVE);
    await writeText(NEXT, text);
  }
}

/** A move broke off after it had deleted the old file: the new one is the only one. */
const isMoveDue = async () => !(await sizeOf(FILE)) && !!(await sizeOf(NEXT));
