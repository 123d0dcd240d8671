import { type DossierNode, dossierText, isBlank } from './tree';

export type DossierCell = {
  /** What stands over it in the head of the table. */
  label: string;
  node: DossierNode;
  /** The first that it covers. */
  column: number;
};

const WIDEST = 30;

/** A table as rows of labelled cells: a phone is too narrow for its columns. */
export function dossierTable(table: DossierNode): DossierCell[][] {
  const rows = rowsOf(table);
  const cells = placed(rows);
  const from = rows.findIndex(isHead);
  const to = from < 0 ? from : from + Math.max(...(cells[from] ?? []).map(cell => cell.rows));
  const isInHead = (_: unknown, i: number) => i >= from && i < to;
  const heads = cells.filter(isInHead).flatMap(row => row.filter(({ node }) => !isBlank(node)));
  let above: DossierCell[] = [];
  return cells
    .filter((row, i) => !isInHead(row, i))
    .map(row => {
      const first = row.findIndex(({ node }) => !isBlank(node));
      above = row.map(({ node, column, end }, i) => {
        const over = heads.filter(each => each.column < end && each.end > column).map(each => each.node);
        // What a group of rows has in common is written once, in the first of them.
        const isRepeated = first < 0 || i < first;
        return {
          label: [...new Set(over)].map(each => dossierText(each).trim()).join(' / '),
          node: (isRepeated && above.find(cell => cell.column === column)?.node) || node,
          column,
        };
      });
      return above;
    });
}

const rowsOf = ({ children }: DossierNode): DossierNode[] =>
  children.flatMap(child => (child.tag === 'tr' ? [child] : rowsOf(child)));

const isCell = ({ tag }: DossierNode) => tag === 'td' || tag === 'th';

/** A row that begins with its own label is none. */
const isHead = ({ children }: DossierNode) =>
  children.some(({ tag }) => tag === 'th') && children.every(cell => cell.tag !== 'td' || isBlank(cell));

/** Covers the columns from `column` up to `end`, in so many rows. */
type Placed = { node: DossierNode; column: number; end: number; rows: number };

/** The cells of each row. One that covers several rows stands in each of them. */
function placed(rows: DossierNode[]): Placed[][] {
  let row: Placed[] = [];
  return rows.map(({ children }) => {
    const fromAbove = row.filter(cell => cell.rows > 1).map(cell => ({ ...cell, rows: cell.rows - 1 }));
    let column = 0;
    const own = children.filter(isCell).map(node => {
      for (const cell of fromAbove) if (cell.column <= column && cell.end > column) column = cell.end;
      const start = column;
      column += Math.min(span(node.attrs.colspan), WIDEST);
      return { node, column: start, end: column, rows: span(node.attrs.rowspan) };
    });
    row = [...fromAbove, ...own].sort((a, b) => a.column - b.column);
    return row;
  });
}

const span = (count?: string) => Math.max(Number(count) || 1, 1);
