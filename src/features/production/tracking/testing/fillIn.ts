import { loadXlsx } from '@/platform/xlsx';

/** What people write into a tracking form: the row's part, the column's step, and the cell. */
export type Entry = [tok: string, step: string, value: string | number];

/** A tracking form with these cells filled in. */
export async function fillIn(form: Uint8Array, entries: readonly Entry[]): Promise<Uint8Array> {
  const { read, utils, write } = await loadXlsx();
  const book = read(form);
  const rowsOf = (name: string) => utils.sheet_to_json<unknown[]>(book.Sheets[name] ?? {}, { header: 1 });
  const columns = rowsOf('_meta');
  for (const [tok, step, value] of entries) {
    const [name, c] = columns.find(row => row[2] === step) ?? [];
    const r = rowsOf(String(name)).findIndex(row => row[0] === tok);
    utils.sheet_add_aoa(book.Sheets[String(name)] ?? {}, [[value]], { origin: { r, c: Number(c) } });
  }
  return new Uint8Array(write(book, { type: 'array' }));
}
