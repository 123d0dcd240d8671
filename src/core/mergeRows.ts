import { readsAs } from './isSame';
import { keysOf } from './keys';
import { newId } from './newId';

/** A row of a list that is saved as a whole. The key is the server's; one that it doesn't have yet begins with "+". */
type Row = { key: string };

export const newRowKey = () => newId('+');

export const isNewRow = ({ key }: Row) => key.startsWith('+');

const contentOf = ({ key, ...content }: Row) => content;

/**
 * Lays what the user made of a list over what others have made of it: row by row and field by field, wherever the rows
 * stand by now. For `saveOver`; `known` begins with the list that he began with.
 */
export function mergeRows<R extends Row>(known: R[][], mine: R[], now: R[]): { value: R[]; isClash: boolean } {
  const find = (rows: R[], key: string) => rows.find(row => row.key === key);

  // After a lost answer the user's new rows are there under the server's keys.
  const keys = new Map<string, string>();
  for (const row of now.filter(({ key }) => !find(known[0] ?? [], key))) {
    const isSent = (own: R) => isNewRow(own) && !keys.has(own.key) && readsAs(contentOf(own), contentOf(row));
    const own = [mine, ...known].flat().find(isSent);
    if (own) keys.set(own.key, row.key);
  }
  const keyed = (rows: R[]) => rows.map(row => ({ ...row, key: keys.get(row.key) ?? row.key }));
  const [before = [], ...later] = known.map(keyed);
  const own = keyed(mine);
  let isClash = false;

  function merged(key: string): R[] {
    const [was, is, wanted] = [before, now, own].map(rows => find(rows, key));
    const versions = [before, ...later].map(rows => find(rows, key));
    const isNews = !versions.some(version => readsAs(version, is));
    if (!is || !wanted) {
      const isTouched = !readsAs(wanted, was);
      isClash ||= isTouched && isNews;
      return [isTouched ? wanted : is].flatMap(row => row ?? []);
    }
    const fields = keysOf(wanted).map(name => {
      const values = versions.flatMap(version => (version ? [version[name]] : []));
      const isTouched = !readsAs(wanted[name], values[0]) && !readsAs(wanted[name], is[name]);
      isClash ||= isTouched && !values.some(value => readsAs(value, is[name]));
      return [name, isTouched ? wanted[name] : is[name]];
    });
    return [Object.fromEntries(fields)];
  }

  const value = inOrder(before, own, now).flatMap(merged);
  return { value, isClash };
}

/** All keys, as the user has put them; where he has moved nothing, as they stand now. */
function inOrder(before: Row[], own: Row[], now: Row[]): string[] {
  const common = (rows: Row[], others: Row[]) => rowKeys(rows).filter(key => rowKeys(others).includes(key));
  const isMoved = !readsAs(common(own, before), common(before, own));
  const [lead, others] = isMoved ? [own, now] : [now, own];
  const keys = rowKeys(lead);
  // Each of the others follows the one that it follows there.
  for (const [i, { key }] of others.entries()) {
    if (!keys.includes(key)) keys.splice(keys.indexOf(others[i - 1]?.key ?? '') + 1, 0, key);
  }
  return keys;
}

const rowKeys = (rows: Row[]) => rows.map(({ key }) => key);
