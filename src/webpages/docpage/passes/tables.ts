export type Cell = { cell: HTMLTableCellElement; row: number; column: number; rows: number; columns: number };

/** The cells with their places, counting those that reach down from rows above. */
export function cellsOf(rows: HTMLTableRowElement[]): Cell[] {
  const taken = rows.map(() => new Set<number>());
  return rows.flatMap((each, row) => {
    let column = 0;
    return [...each.cells].map(cell => {
      while (taken[row]?.has(column)) column++;
      const place = { cell, row, column, rows: cell.rowSpan || rows.length - row, columns: cell.colSpan };
      for (const below of taken.slice(row, row + place.rows)) {
        for (let i = 0; i < place.columns; i++) below.add(column + i);
      }
      column += place.columns;
      return place;
    });
  });
}

export const columnsOf = (row: HTMLTableRowElement) =>
  [...row.cells].reduce((sum, { colSpan }) => sum + (colSpan || 1), 0);

/** All but the frame, whose one row holds the document. */
const tablesIn = (root: HTMLElement) => [...root.querySelectorAll<HTMLTableElement>('table:not(.tkdoc-frame)')];

const SIDES = ['Top', 'Right', 'Bottom', 'Left'] as const;
type Side = (typeof SIDES)[number];
type Border = { width: number; text: string };

/**
 * Gives each cell its own lines where cells share theirs: the drawing would draw them twice. Between two cells the upper
 * and the left one has the line.
 */
export function separateBorders(root: HTMLElement) {
  const view = root.ownerDocument.defaultView as Window;
  for (const table of tablesIn(root)) {
    if (view.getComputedStyle(table).borderCollapse !== 'collapse') continue;
    const cells = cellsOf([...table.rows]);
    const lines = new Map(cells.map(each => [each, bordersOf(view.getComputedStyle(each.cell))]));
    const at = new Map(cells.map(each => [`${each.row} ${each.column}`, each]));
    const stronger = (own: Border, next: Cell | undefined, side: Side) => {
      const other = next && lines.get(next)?.[side];
      return other && other.width > own.width ? other : own;
    };
    Object.assign(table.style, { borderCollapse: 'separate', borderSpacing: '0' });
    // The table's own line would stand beside those of its cells.
    if ([...lines.values()][0]?.Top.width) table.style.border = '0';
    for (const each of cells) {
      const { row, column, rows, columns, cell } = each;
      const own = lines.get(each);
      if (!own) continue;
      cell.style.borderTop = row ? '0' : own.Top.text;
      cell.style.borderLeft = column ? '0' : own.Left.text;
      cell.style.borderRight = stronger(own.Right, at.get(`${row} ${column + columns}`), 'Left').text;
      cell.style.borderBottom = stronger(own.Bottom, at.get(`${row + rows} ${column}`), 'Top').text;
    }
  }
}

const bordersOf = (style: CSSStyleDeclaration) =>
  Object.fromEntries(
    SIDES.map(side => {
      const width = style[`border${side}Width`];
      return [
        side,
        {
          width: Number.parseFloat(width),
          text: `${width} ${style[`border${side}Style`]} ${style[`border${side}Color`]}`,
        },
      ];
    }),
  ) as Record<Side, Border>;

/** Holds the columns as wide as they are, whatever rows come and go. */
export function freezeTables(root: HTMLElement) {
  const doc = root.ownerDocument;
  for (const table of tablesIn(root)) {
    const rows = [...table.rows];
    const count = Math.max(0, ...rows.map(columnsOf));
    const model = rows.find(row => row.cells.length === count);
    if (!count || !model) continue;
    const width = table.getBoundingClientRect().width;
    const group = doc.createElement('colgroup');
    for (const cell of model.cells) {
      const column = doc.createElement('col');
      column.style.width = `${cell.getBoundingClientRect().width}px`;
      group.append(column);
    }
    for (const old of table.querySelectorAll(':scope>colgroup')) old.remove();
    table.prepend(group);
    Object.assign(table.style, { tableLayout: 'fixed', width: `${width}px` });
  }
}
