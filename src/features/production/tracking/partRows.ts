import { t } from '@/core/texts';
import type { Cell, Rows, Sheet } from '@/shared/files/readWorkbook';
import { isBlank, readCell } from './cells';
import { COATING, LABEL, NO_COATING, NOTE, type SheetName } from './form';
import { headingOf, type Meta, type StepColumn, textOf, tokOf } from './layout';

/** The rows of a sheet that say something of parts, and where its steps are now: undefined when nobody can tell. */
export function partRows(sheets: readonly Sheet[], name: SheetName, { columns, partOf }: Meta) {
  const all = sheets.find(sheet => sheet.name === name)?.rows ?? [];
  const headRow = all.find(row => row.some(cell => headingOf(cell) === LABEL));
  const head = headRow?.map(headingOf) ?? [];
  if (all.length && !head.length) {
    throw new Error(
      t('"{s}" sayfasında "{h}" başlığı yok — başlıkları indirdiğiniz formdaki gibi bırakın.', { s: name, h: LABEL }),
    );
  }
  const labelOf = (row: Rows[number]) => textOf(row[head.indexOf(LABEL)]);
  const isPart = (row: Rows[number]) => partOf.has(labelOf(row)) || tokOf(row) !== '';
  const body = all.filter(row => row !== headRow);
  const own = columns.filter(column => column.sheet === name);
  const steps = placesIn(head, own, body.filter(isPart));

  // People also add rows. One without progress is a remark.
  const hasProgress = (row: Rows[number]) => steps.some(({ place = -1 }) => readCell(row[place] ?? null));
  const rows = body.filter(row => isPart(row) || hasProgress(row));
  const find = partFinder(rows, row => partOf.get(labelOf(row)) ?? '');
  return { steps, rows: rows.map(cells => ({ cells, tok: find(cells), label: labelOf(cells) })) };
}

/** People insert, move and delete columns, so a step is where its heading is. */
function placesIn(head: readonly string[], columns: readonly StepColumn[], rows: Rows) {
  const placesOf = (title: string) =>
    head.flatMap((text, place) => (text === title && !(title === COATING && saysCoating(rows, place)) ? place : []));
  const note = { index: (columns.at(-1)?.index ?? 0) + 1, title: NOTE };
  const hasMoved = [...columns, note].some(({ index, title }) => {
    const places = placesOf(title);
    return places.length > 0 && !places.includes(index);
  });
  return columns.map(({ index, key, title }) => {
    const places = placesOf(title);
    const namesakes = columns.filter(column => column.title === title);
    // With all others in their place, a heading that is missing has only been written anew.
    if (!places.length && !hasMoved && head[index]) return { key, title, place: index };
    const isClear = places.length === namesakes.length;
    return { key, title, place: isClear ? places[namesakes.findIndex(each => each.key === key)] : undefined };
  });
}

/** The parts' coating has the heading of a common step. It stands in every row, and never as progress. */
const saysCoating = (rows: Rows, place: number) =>
  rows.every(({ [place]: cell = null }: readonly Cell[]) => {
    return !isBlank(cell) && (textOf(cell) === NO_COATING || !readCell(cell));
  });

/**
 * Tells which part a row stands for; empty when nobody can know. People sort a table without its hidden column, so the
 * label decides. The hidden column does where several parts share a label, or where somebody has changed it.
 */
function partFinder(rows: Rows, labelled: (row: Rows[number]) => string) {
  const isSorted = rows.some(row => labelled(row) && tokOf(row) && labelled(row) !== tokOf(row));
  // People copy a row to add a part that the project doesn't have.
  const known = new Set(rows.map(labelled));
  return (row: Rows[number]) => labelled(row) || (isSorted || known.has(tokOf(row)) ? '' : tokOf(row));
}
