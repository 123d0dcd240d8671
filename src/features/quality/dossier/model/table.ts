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
  const head = rows.find(isHead);
  const heads = head ? cellsOf(head).filter(({ node }) => !isBlank(node)) : [];
  let above: DossierCell[] = [];
  return rows
    .filter(row => row !== head)
    .map(row => {
      const cells = cellsOf(row);
      const first = cells.findIndex(({ node }) => !isBlank(node));
      above = cells.map(({ node, column, end }, i) => {
        const over = heads.filter(each => each.column < end && each.end > column);
        // What a group of rows has in common is written once, in the first of them.
        const isRepeated = first < 0 || i < first;
        return {
          label: over.map(each => dossierText(each.node).trim()).join(' / '),
          node: (isRepeated && above.find(cell => cell.column === column)?.node) || node,
          column,
        };
      });
      return above;
    });
}

const rowsOf = ({ children }: DossierNode): DossierNode[] =>
  children.flatMap(child => (child.tag === 'tr' ? [child] : rowsOf(child)));

/** A row that begins with its own label is none. */
const isHead = ({ children }: DossierNode) =>
  children.some(({ tag }) => tag === 'th') && children.every(cell => cell.tag !== 'td' || isBlank(cell));

function cellsOf(row: DossierNode) {
  let end = 0;
  return row.children
    .filter(({ tag }) => tag === 'td' || tag === 'th')
    .map(node => {
      const column = end;
      end += Math.min(Math.max(Number(node.attrs.colspan) || 1, 1), WIDEST);
      return { node, column, end };
    });
}
