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

/** A pattern that finds a text however it is written: "M 20" is M20, "8,8" is 8.8. */
const anyWriting = (text: string) =>
  foldTr(text).replace(/([a-z])[\s-]*(?=\d)|[^a-z\d\s]/g, (part, letter) =>
    letter ? `${letter}[\\s-]*` : /[.,]/.test(part) ? '[.,]' : `\\${part}`,
  );

/** Those that have to do with what is searched for. Where a bolt, a steel or a profile has its own row, that is enough. */
export function findPanels(panels: RefPanel[], search: string): RefPanel[] {
  // "ipb300" finds the HEB 300.
  const wanted = `(?:${anyWriting(search)}|${anyWriting(findProfile(search)?.name ?? search)})`;
  const having = (pattern: string) =>
    panels.filter(({ chip, title, search }) => new RegExp(pattern).test(foldTr(`${chip} ${title} ${search}`)));
  // "8.8" is a bolt, and only then a piece of 18.8.
  const whole = /\d/.test(search) ? having(`(?<![a-z\\d]|\\d[.,])${wanted}(?![.,]?\\d)`) : [];
  const own = new RegExp(`^${wanted}$`);
  return (whole.length ? whole : having(wanted)).map(panel => {
    const rows = panel.tables?.map(table => ({
      ...table,
      rows: table.rows.filter(([first = '']) => own.test(foldTr(plain(first)))),
    }));
    const tables = rows?.filter(({ rows }) => rows.length);
    return tables?.length ? { ...panel, tables } : panel;
  });
}
