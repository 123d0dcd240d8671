import { foldTr } from '@/core/order';
import { findProfile } from './profiles';

/** A stretch of text, or one that stands out. */
export type Run = string | { bold: string };

export type RefTable = {
  head: string[];
  rows: Run[][];
  /** The places of the columns with figures. */
  num?: number[];
  /** What the columns need so that no word breaks, in German too; room that is left is shared out. */
  widths: number[];
};

/** A part of the library. */
export type RefPanel = {
  /** Also the hash of a link to it. */
  key: string;
  /** Its short name, to see it alone. */
  chip: string;
  title: string;
  lead?: string;
  text?: Run[];
  tables?: RefTable[];
  notes?: Run[][];
  /** With its names, what it is found by. */
  search: string;
};

export const plain = (run: Run) => (typeof run === 'string' ? run : run.bold);

/** Those that have to do with what is searched for. Where a bolt, a steel or a profile has its own row, that is enough. */
export function findPanels(panels: RefPanel[], search: string): RefPanel[] {
  // "heb300" finds the HEB 300.
  const words = [search, findProfile(search)?.name ?? search].map(foldTr);
  const isOwn = ([first = '']: Run[]) => words.includes(foldTr(plain(first)));
  return panels
    .filter(({ chip, title, search }) => {
      const text = foldTr(`${chip} ${title} ${search}`);
      return words.some(word => text.includes(word));
    })
    .map(panel => {
      const own = panel.tables?.map(table => ({ ...table, rows: table.rows.filter(isOwn) }));
      const tables = own?.filter(({ rows }) => rows.length);
      return tables?.length ? { ...panel, tables } : panel;
    });
}
