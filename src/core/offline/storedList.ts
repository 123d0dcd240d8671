import { deleteCopies, ownFiles } from './copies';
import { oneByOne } from './oneByOne';
import { readQueue, saveQueue } from './queueFile';
import type { OfflineItem } from './records';

/** The list of all waiting and refused writes, in memory and on the phone. It is read once, before anything else. */
export function storedList(onChange: () => void) {
  const inTurn = oneByOne();
  let items: OfflineItem[] = [];
  let loading: Promise<void> | undefined;

  function load(): Promise<void> {
    loading ??= readQueue().then(
      async found => {
        items = found.filter(item => item.state !== 'sent');
        await deleteCopies(found.filter(item => item.state === 'sent'));
        onChange();
      },
      error => {
        loading = undefined;
        throw error;
      },
    );
    return loading;
  }

  /**
   * One change at a time: worked out from the list as it is, written to the phone, then in force. When the phone can't
   * store it, it holds all the same and is written with the next one, unless it `mustBeStored`: then it fails.
   */
  const change = (edit: (items: OfflineItem[]) => OfflineItem[], mustBeStored = false) =>
    inTurn(async () => {
      await load();
      const next = edit(items);
      if (next.length === items.length && next.every((item, i) => item === items[i])) return;
      const gone = items.filter(({ id }) => !next.some(item => item.id === id));
      // The file names an item as long as its copies may exist: a stop of the app leaves none that nobody knows of.
      const emptied = gone.filter(item => ownFiles(item).length).map(item => ({ ...item, state: 'sent' as const }));
      try {
        await saveQueue([...emptied, ...next]);
      } catch (error) {
        if (mustBeStored) throw error;
      }
      items = next;
      onChange();
      await deleteCopies(gone);
    });

  return { read: () => items, load, change };
}
