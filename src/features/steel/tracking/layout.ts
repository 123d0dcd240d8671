import type { Cell, Rows, Sheet } from '@/shared/files/readWorkbook';
import { LABEL, MARK, META, NOTE, PARTS, SHEETS, type SheetName } from './form';

export const textOf = (cell: Cell | undefined) => String(cell ?? '').trim();

const isForm = (sheet: Cell | undefined) => SHEETS.some(name => name === sheet);

/** "pos:p17" in the row of a part, empty in all others. */
const tokOf = (row: Rows[number]) => /^(pos|group):.+/.exec(textOf(row[0]))?.[0] ?? '';

/** Where the column of a step was when the form was written, and its heading. */
type StepColumn = { sheet: string; index: number; key: string; title: string };

export type Meta = {
  token: string;
  columns: StepColumn[];
  /** The parts by the label they had when the form was written; empty for a label that several have. */
  partOf: Map<string, string>;
  /** What the cell of a part and a step held then. */
  written: (tok: string, key: string) => string;
};

/** What a tracking form says about itself. Fails with a message when it is none of this project. */
export function metaOf(pid: number, sheets: readonly Sheet[]): Meta {
  const rows = sheets.find(({ name }) => name === META)?.rows;
  if (!rows) throw refusal('Bu dosya TAVIK takip formu değil (gizli _meta sayfası yok).', sheets);
  if (!textOf(rows[0]?.[1]).startsWith(MARK)) {
    throw refusal('_meta sayfası var ama imza okunamadı (ilk satır değişmiş olabilir).', sheets);
  }
  const values = new Map(rows.filter(row => textOf(row[1])).map(row => [textOf(row[0]), textOf(row[1])]));
  const project = values.get('project_id');
  if (project && project !== String(pid)) throw new Error(`Bu form başka bir projeye ait (id ${project})`);

  // Its rows would be passed over without a word.
  const stray = sheets.find(({ name, rows }) => name !== META && !isForm(name) && rows.some(tokOf));
  if (stray) {
    throw new Error(
      `"${stray.name}" sayfası okunmaz: form sayfalarının adı "${SHEETS.join('" ve "')}" olmalı. Adını düzeltin; kopyaysa silin.`,
    );
  }

  const head = rows.findIndex(row => row[0] === 'sheet' && row[1] === 'col_index');
  const columns = (head < 0 ? [] : rows.slice(head + 1)).filter(([sheet, , key]) => isForm(sheet) && textOf(key));

  const keys = rows.find(row => row[0] === PARTS) ?? [];
  const parts = new Map(rows.filter(tokOf).map(row => [tokOf(row), row]));
  const partOf = new Map<string, string>();
  for (const [tok, row] of parts) {
    const label = textOf(row[1]);
    if (label) partOf.set(label, partOf.has(label) ? '' : tok);
  }
  return {
    token: values.get('token') ?? '',
    columns: columns.map(([sheet, index, key, title]) => ({
      sheet: textOf(sheet),
      index: Number(index),
      key: textOf(key),
      title: headingOf(title),
    })),
    partOf,
    written: (tok, key) => textOf(parts.get(tok)?.[keys.indexOf(key)]),
  };
}

export function refusal(reason: string, sheets: readonly Sheet[]) {
  const names = sheets.map(({ name }) => name).join(', ') || '—';
  const isCustomers = sheets[0]?.rows
    .slice(0, 10)
    .some(row => row.some(cell => /^(bereich|position nr\.)$/i.test(textOf(cell))));
  const hint = isCustomers
    ? 'Bu bir Rozuve progress dosyası görünüyor — Ayar sayfasındaki Rozuve panelinden aktarın.'
    : "İndirdiğiniz takip Excel'ini .xlsx olarak yükleyin. CSV veya tek sayfa kaydedilen dosyada gizli _meta sayfası kaybolur.";
  return new Error([reason, `Bulunan sayfalar: ${names}`, hint].join(' · '));
}

/** The rows of parts on a sheet, and where its steps are now. */
export function partRows(sheets: readonly Sheet[], name: SheetName, { columns, partOf }: Meta) {
  const all = sheets.find(sheet => sheet.name === name)?.rows ?? [];
  // The headings may have been sorted along with the rows, and then their first cell is another one's.
  const head = (all.find(row => row.includes(LABEL)) ?? all.find(row => row[0] === 'Kimlik') ?? []).map(headingOf);
  const own = columns.filter(column => column.sheet === name);
  const labels = head.indexOf(LABEL);
  const labelled = (row: Rows[number]) => partOf.get(textOf(row[labels])) ?? '';
  const rows = all.filter(row => labelled(row) || tokOf(row));
  const find = partFinder(rows, labelled);
  return { steps: placesIn(head, own), rows: rows.map(cells => ({ cells, tok: find(cells) })) };
}

/** People break long headings into lines. */
const headingOf = (cell: Cell | undefined) => textOf(cell).replace(/\s+/g, ' ');

/** People insert, move and delete columns, so a step is where its heading is. */
function placesIn(head: readonly string[], columns: readonly StepColumn[]) {
  const note = { index: (columns.at(-1)?.index ?? 0) + 1, title: NOTE };
  const hasMoved = [...columns, note].some(({ index, title }) => head[index] !== title && head.includes(title));
  return columns.flatMap(({ index, key, title }) => {
    // With all others in their place, a heading that is missing has only been written anew.
    if (!hasMoved) return { key, title, place: index };
    const places = head.flatMap((text, place) => (text === title ? place : []));
    const namesakes = columns.filter(column => column.title === title);
    if (places.length && places.length !== namesakes.length) {
      throw new Error(`"${title}" başlıklı sütunlar karışmış — indirdiğiniz formdaki gibi bırakın.`);
    }
    const place = places[namesakes.findIndex(column => column.key === key)];
    return place === undefined ? [] : { key, title, place };
  });
}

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
