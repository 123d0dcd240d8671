import { tableOf, widthOf } from '@/core/pastedTable';
import { t } from '@/core/texts';
import { fieldsOf, type PasteField, USUAL } from './columns';

/** What was understood of a pasted text, and what the user has set right. */
export type Pasted = {
  rows: string[][];
  /** The row that holds the titles; -1 when there is none. */
  titles: number;
  /** What each column holds. */
  columns: PasteField[];
};

/** Above its titles a list may have its name, a date, or the upper line of a divided head. */
const MOST_ABOVE = 20;

/** The first row that names the position and something else; -1 when none does. */
const findTitles = (rows: readonly string[][]) =>
  rows.slice(0, MOST_ABOVE).findIndex(row => {
    const fields = fieldsOf(row);
    return fields.includes('pos_no') && fields.some(field => field && field !== 'pos_no');
  });

/** Where the user says that there are titles. */
export const titlesIn = (rows: readonly string[][]) => Math.max(0, findTitles(rows));

const isNumber = (cell: string) => /^\d+([.,]\d+)?$/.test(cell.trim());

export function analyse(text: string): Pasted {
  if (!text.trim()) throw new Error(t('Yapıştırılan içerik boş'));
  const rows = tableOf(text);
  const first = rows[0] ?? [];
  const hasTitles = findTitles(rows) >= 0 || first.filter(isNumber).length <= Math.floor(first.length / 3);
  const titles = hasTitles ? titlesIn(rows) : -1;
  const found = rows[titles] ? fieldsOf(rows[titles]) : USUAL;
  return { rows, titles, columns: Array.from({ length: widthOf(rows) }, (_, i) => found[i] ?? '') };
}
