import { isRowGroup, SPACER, styleOf } from './flow';
import { cellsOf, columnsOf } from './tables';

const PLAIN = 'padding:0;border:0;background:#fff;font-size:0;line-height:0';

/** An empty row as high as it is told, to stand before another one. */
export function spacerRow(row: HTMLTableRowElement) {
  const spacer = row.ownerDocument.createElement('tr');
  spacer.setAttribute(SPACER, '');
  const cell = spacer.insertCell();
  cell.colSpan = Math.max(1, ...[...(row.closest('table')?.rows ?? [])].map(columnsOf));
  cell.style.cssText = PLAIN;
  return {
    row: spacer,
    setHeight(pixels: number) {
      cell.style.height = `${pixels}px`;
    },
  };
}

/** The head that is repeated above a row: none above its own rows. */
export function headOf(row: HTMLTableRowElement) {
  const head = row.closest('table')?.tHead;
  const rows = head && head !== row.parentElement ? [...head.rows].filter(each => !each.hasAttribute(SPACER)) : [];
  return { rows, height: rows.length && head ? head.getBoundingClientRect().height : 0 };
}

/**
 * A row begins a page: the table's head is repeated above it, and the cells that reach down to it from the page before.
 * Gives the first row of the page.
 */
export function openPage(row: HTMLTableRowElement, pageHeight: number): HTMLTableRowElement {
  splitCells(row);
  const { rows, height } = headOf(row);
  if (!rows.length || height + row.getBoundingClientRect().height > pageHeight - 2) {
    // The line above it is at the end of the page before.
    for (const cell of row.cells) cell.style.borderTop = styleOf(cell).borderBottom;
    return row;
  }
  const copies = rows.map(each => each.cloneNode(true) as HTMLTableRowElement);
  for (const copy of copies) copy.setAttribute(SPACER, '');
  row.before(...copies);
  return copies[0] ?? row;
}

/** The cells around a row, and those of them that reach down to it from the rows above. */
function cellsAround(row: HTMLTableRowElement) {
  const group = row.parentElement;
  if (!group || !isRowGroup(group) || !group.querySelector('[rowspan]')) return { at: 0, cells: [], reaching: [] };
  const rows = [...group.rows];
  const at = rows.indexOf(row);
  const cells = cellsOf(rows);
  return { at, cells, reaching: cells.filter(each => each.row < at && each.row + each.rows > at) };
}

/** Without this row a cell that reaches down to it would have too little room for what it holds. */
export function givesRoom(row: HTMLTableRowElement): boolean {
  const range = row.ownerDocument.createRange();
  const { top } = row.getBoundingClientRect();
  return cellsAround(row).reaching.some(({ cell }) => {
    range.selectNodeContents(cell);
    const { paddingTop, paddingBottom } = styleOf(cell);
    const padding = Number.parseFloat(paddingTop) + Number.parseFloat(paddingBottom);
    return cell.getBoundingClientRect().top + range.getBoundingClientRect().height + padding > top + 0.5;
  });
}

function splitCells(row: HTMLTableRowElement) {
  const { at, cells, reaching } = cellsAround(row);
  for (const { cell, row: from, column, rows } of reaching) {
    const copy = cell.cloneNode(true) as HTMLTableCellElement;
    const next = cells.find(each => each.row === at && each.column > column);
    cell.rowSpan = at - from;
    copy.rowSpan = from + rows - at;
    row.insertBefore(copy, next?.cell ?? null);
  }
}
