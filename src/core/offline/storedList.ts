import { oneByOne } from '../oneByOne';
import { deleteCopies, sweepCopies } from './copies';
import { readQueue, saveQueue } from './queueFile';
import type { OfflineItem } from './records';

type Edit = (items: OfflineItem[]) => OfflineItem[] | Promise<OfflineItem[]>;

/** The list of all writes that aren't done with, in memory and on the phone. It is read before the first change. */
export function storedList(onChange: () => void) {
  const inTurn = oneByOne();
  let items: OfflineItem[] = [];
  /** What the file holds; nothing until it was read. */
  let stored: OfflineItem[] | undefined;

  async function load() {
    if (stored) return;
    stored = await readQueue();
    items = [...stored.filter(item => item.state !== 'sent'), ...items];
    onChange();
    await sweepCopies(items);
  }

  async function store(next: OfflineItem[], mustBeStored: boolean) {
    if (!stored) throw new Error('The queue file was not read');
    const last = stored;
    if (next.length === last.length && next.every((item, i) => item === last[i])) return;
    await saveQueue(next, mustBeStored);
    stored = next;
    await deleteCopies(last, next);
  }

  /**
   * One change at a time: worked out from the list as it is, written to the phone, then in force. When the phone can't
   * store it, it holds all the same and is written with the next one, unless it `mustBeStored`: then it fails.
   */
  const change = (edit: Edit, mustBeStored = false) =>
    inTurn(async () => {
      await load().catch(() => {});
      const next = await edit(items);
      try {
        await store(
          next.filter(item => !item.isNew),
          mustBeStored,
        );
      } catch (error) {
        if (mustBeStored) {
          await deleteCopies(next, items);
          throw error;
        }
      }
      if (next === items) return;
      items = next;
      onChange();
    });

  return { read: () => items, change };
}
