import type { Cell, Rows, Sheet } from '@/shared/files/readWorkbook';
import { n0 } from '../figures';
import type { SteelBaseReply } from '../records';
import { FINISHED_PCT } from '../workSteps';
import { type CellReading, inRange, isBlank, readCell } from './cells';
import { type EntryStep, type FormUnit, isInScope, MARK, META, model, NOTE, SHEETS, type SheetName } from './form';

/** A cell that says something else than the project's records. */
export type ImportChange = Pick<FormUnit, 'kind' | 'id' | 'tok' | 'label'> & {
  sheet: SheetName;
  key: string;
  /** Of the step. */
  name: string;
  old: number;
  new: number;
  /** When the step was finished; empty for not yet. */
  oldDate: string;
  newDate?: string;
  /** The value goes down. */
  drop: boolean;
};

export type TrackingImport = {
  fileName: string;
  /** Of the export: by it the server knows what the form held. */
  token: string;
  changes: ImportChange[];
  /** Cells that say the same as the records. */
  unchanged: number;
  /** Rows of parts that the project doesn't have any more. */
  unknown: number;
  /** Values for steps that the part doesn't see. */
  problems: number;
  /** Cells that nobody can read: "ST-17 › Schweißen: 31.02.2030". */
  unread: string[];
};

/** Compares a filled-in tracking form with the project's records. Fails with a message when it is none of this project. */
export function parseWb(
  pid: number,
  reply: SteelBaseReply,
  file: { fileName: string; sheets: Sheet[] },
): TrackingImport {
  const { fileName, sheets } = file;
  const { token, columns } = metaOf(pid, sheets);
  const { units, entry } = model(reply);
  const unitOf = new Map(units.map(unit => [unit.tok, unit]));
  const stepOf = new Map(entry.map(step => [step.key, step]));
  const found: TrackingImport = { fileName, token, changes: [], unchanged: 0, unknown: 0, problems: 0, unread: [] };

  let rowCount = 0;
  for (const sheet of SHEETS) {
    const rows = rowsOf(sheets, sheet) ?? [];
    const own = columns.filter(column => column.sheet === sheet);
    const places = placesIn(rows, own);
    for (const row of rows) {
      const tok = textOf(row[0]);
      if (!/^(pos|group):./.test(tok)) continue;
      rowCount++;
      const unit = unitOf.get(tok);
      if (!unit) {
        found.unknown++;
        continue;
      }
      for (const { place, key, title } of places) {
        const cell = row[place] ?? null;
        if (isBlank(cell)) continue;
        const reading = readCell(cell);
        const step = stepOf.get(key);
        if (!reading) found.unread.push(`${unit.label} › ${title}: ${textOf(cell)}`);
        else if (!step || !isInScope(unit, step)) found.problems++;
        else {
          const change = changeOf(sheet, unit, step, reading);
          if (change) found.changes.push(change);
          else found.unchanged++;
        }
      }
    }
  }
  // Otherwise it would look as if nothing had been filled in.
  if (!rowCount) {
    throw refusal('Formun satırları bulunamadı (sayfa adları ya da gizli A sütunu değişmiş olabilir).', sheets);
  }
  return found;
}

/** Null when the cell says the same as the records, as far as a form can tell. */
function changeOf(sheet: SheetName, unit: FormUnit, { key, name }: EntryStep, { pct, date }: CellReading) {
  const old = n0(unit.prog[key]);
  const oldDate = (unit.dates[key] ?? '').slice(0, 10);
  if (pct === inRange(old) && (pct < FINISHED_PCT || !date || date === oldDate)) return null;
  const { kind, id, tok, label } = unit;
  const values = { old, new: pct, oldDate, newDate: date, drop: pct < old };
  return { kind, id, tok, label, sheet, key, name, ...values } satisfies ImportChange;
}

const textOf = (cell: Cell | undefined) => String(cell ?? '').trim();
const rowsOf = (sheets: readonly Sheet[], name: string) => sheets.find(sheet => sheet.name === name)?.rows;

/** Where the column of a step was when the form was written, and its heading. */
type StepColumn = { sheet: string; index: number; key: string; title: string };

function metaOf(pid: number, sheets: readonly Sheet[]): { token: string; columns: StepColumn[] } {
  const rows = rowsOf(sheets, META);
  if (!rows) throw refusal('Bu dosya TAVIK takip formu değil (gizli _meta sayfası yok).', sheets);
  if (!textOf(rows[0]?.[1]).startsWith(MARK)) {
    throw refusal('_meta sayfası var ama imza okunamadı (ilk satır değişmiş olabilir).', sheets);
  }
  const values = new Map(rows.filter(row => textOf(row[1])).map(row => [textOf(row[0]), textOf(row[1])]));
  const project = values.get('project_id');
  if (project && project !== String(pid)) throw new Error(`Bu form başka bir projeye ait (id ${project})`);

  const head = rows.findIndex(row => row[0] === 'sheet' && row[1] === 'col_index');
  const columns = (head < 0 ? [] : rows.slice(head + 1)).map(([sheet, index, key, title]) => ({
    sheet: textOf(sheet),
    index: Number(index),
    key: textOf(key),
    title: textOf(title),
  }));
  return { token: values.get('token') ?? '', columns: columns.filter(({ key }) => key) };
}

function refusal(reason: string, sheets: readonly Sheet[]) {
  const names = sheets.map(({ name }) => name).join(', ') || '—';
  const isCustomers = sheets[0]?.rows
    .slice(0, 10)
    .some(row => row.some(cell => /^(bereich|position nr\.)$/i.test(textOf(cell))));
  const hint = isCustomers
    ? 'Bu bir Rozuve progress dosyası görünüyor — Ayar sayfasındaki Rozuve panelinden aktarın.'
    : "İndirdiğiniz takip Excel'ini .xlsx olarak yükleyin. CSV veya tek sayfa kaydedilen dosyada gizli _meta sayfası kaybolur.";
  return new Error([reason, `Bulunan sayfalar: ${names}`, hint].join(' · '));
}

/**
 * People insert and delete columns, so a step is where its heading is. Its old place counts only when somebody has
 * written the heading anew.
 */
function placesIn(rows: Rows, columns: readonly StepColumn[]) {
  const head = (rows.find(row => row[0] === 'Kimlik') ?? []).map(textOf);
  const ownTitles = new Set([NOTE, ...columns.map(({ title }) => title)]);
  return columns.map(({ index, key, title }) => {
    const there = head[index] ?? '';
    const place = there === title ? index : head.indexOf(title);
    return { key, title, place: place < 0 && !ownTitles.has(there) ? index : place };
  });
}
