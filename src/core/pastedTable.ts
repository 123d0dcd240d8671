/**
 * A cell in quotes may hold line breaks and semicolons, and its own quotes twice. It holds no tab: a lone quote stands for
 * "as above", and the next one is another cell's.
 */
const cellsBetween = (separator: string) =>
  new RegExp(`(?:"([^"\\t]*(?:""[^"\\t]*)*)"(?=[${separator}\\n]|$)|([^${separator}\\n]*))(${separator}|\\n|$)`, 'g');

function split(text: string, separator: string): string[][] {
  const rows: string[][] = [[]];
  for (const [, quoted, plain = '', end] of text.matchAll(cellsBetween(separator))) {
    rows.at(-1)?.push(quoted === undefined ? plain : quoted.replaceAll('""', '"').replace(/\s*\n\s*/g, ' '));
    if (!end) break;
    if (end === '\n') rows.push([]);
  }
  return rows.filter(hasText);
}

const hasText = (row: readonly string[]) => row.some(cell => cell.trim());

/** Of a word processor or a PDF: columns stand apart by several blanks or by lines. */
const aligned = (text: string) =>
  text
    .split('\n')
    .map(line =>
      line
        .split(/ {2,}|\u00a0{2,}|\s*\|\s*/)
        .map(cell => cell.trim())
        .filter(Boolean),
    )
    .filter(hasText);

export const widthOf = (rows: readonly string[][]) => rows.reduce((most, row) => Math.max(most, row.length), 0);

/** Most lines of a table have all its columns. */
function isTable(rows: readonly string[][]) {
  const width = widthOf(rows);
  return width > 1 && rows.filter(row => row.length === width).length >= Math.max(2, Math.ceil(0.6 * rows.length));
}

/** The rows of a pasted text without the blank ones. What is no table has one cell in each row. */
export function tableOf(pasted: string): string[][] {
  // A PDF may hold "ä" in two pieces, and a spreadsheet is copied with its empty columns.
  const text = pasted.normalize().replace(/\r\n?/g, '\n').replace(/\t+$/gm, '');
  if (text.includes('\t')) return split(text, '\t');
  const rows = [split(text, ';'), aligned(text)].find(isTable);
  if (!rows) return text.split('\n').flatMap(line => (line.trim() ? [[line.trim()]] : []));
  const width = widthOf(rows);
  return rows.map(row => [...row, ...Array<string>(width - row.length).fill('')]);
}
