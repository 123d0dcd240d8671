import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import type { Sheet } from '@/shared/files/readWorkbook';
import type { SteelBaseReply } from '@/steel/records';
import { FINISHED_PCT } from '@/steel/workSteps';
import { type CellReading, inRange, isBlank, readCell } from './cells';
import { type EntryStep, type FormUnit, isInScope, model, SHEETS, type SheetName } from './form';
import { metaOf, refusal, textOf } from './layout';
import { partRows } from './partRows';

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
  /** The record has changed since the form was written. */
  isNewer: boolean;
};

export type TrackingImport = {
  fileName: string;
  /** Of the export: by it the server knows what the form held. */
  token: string;
  changes: ImportChange[];
  /** Cells as they were written, of steps that have moved since: these stay, unless the user wants the cell's value. */
  kept: ImportChange[];
  /** Cells that say the same as the records. */
  unchanged: number;
  /** Steps without a column, or with several: "İmalat › Kaynak". */
  lost: string[];
  /** Rows of parts that the project doesn't have, or that can't be told apart: "İmalat › ST-17". */
  unknown: string[];
  /** Values for steps that the part doesn't see. */
  problems: number;
  /** Cells that nobody can read: "ST-17 › Schweißen: 31.02.2030". */
  unread: string[];
};

/** Compares a filled-in tracking form with the project's records. Fails with a message when it is none of this project. */
export function readForm(
  pid: number,
  reply: SteelBaseReply,
  file: { fileName: string; sheets: Sheet[] },
): TrackingImport {
  const { fileName, sheets } = file;
  const meta = metaOf(pid, sheets);
  const { units, entry } = model(reply);
  const unitOf = new Map(units.map(unit => [unit.tok, unit]));
  const stepOf = new Map(entry.map(step => [step.key, step]));
  const names = { lost: [] as string[], unknown: [] as string[], unread: [] as string[] };
  const found = { fileName, token: meta.token, unchanged: 0, problems: 0, ...names };
  // By part and step: a row that stands there twice counts once.
  const changes = new Map<string, ImportChange>();
  const kept = new Map<string, ImportChange>();

  let rowCount = 0;
  for (const sheet of SHEETS) {
    const { rows, steps } = partRows(sheets, sheet, meta);
    if (steps.length) rowCount += rows.filter(({ tok }) => tok).length;
    found.lost.push(...steps.flatMap(({ place, title }) => (place === undefined ? `${sheet} › ${title}` : [])));
    for (const { tok, label, cells } of rows) {
      const unit = unitOf.get(tok);
      if (!unit) {
        found.unknown.push(`${sheet} › ${label || textOf(cells[0])}`);
        continue;
      }
      for (const { place = -1, key, title } of steps) {
        const cell = cells[place] ?? null;
        if (isBlank(cell)) continue;
        const id = `${tok}|${key}`;
        const step = stepOf.get(key);
        const written = meta.written(tok, key);
        // Nobody has touched the cell: what others have entered since then stays.
        if (textOf(cell) === written) {
          const then = { pct: inRange(Number(written)) };
          const change = step && isInScope(unit, step) && changeOf(sheet, unit, step, then, written);
          if (change) kept.set(id, change);
          else found.unchanged++;
          continue;
        }
        const reading = readCell(cell);
        if (!reading) found.unread.push(`${unit.label} › ${title}: ${textOf(cell)}`);
        else if (!step || !isInScope(unit, step)) found.problems++;
        else {
          const change = changeOf(sheet, unit, step, reading, written);
          if (change) changes.set(id, change);
          else found.unchanged++;
        }
      }
    }
  }
  // Otherwise it would look as if nothing had been filled in.
  if (!rowCount) {
    throw refusal(t('Formun satırları bulunamadı (sayfa adları ya da gizli A sütunu değişmiş olabilir).'), sheets);
  }
  for (const id of changes.keys()) kept.delete(id);
  return { ...found, changes: [...changes.values()], kept: [...kept.values()] };
}

/** Null when the cell says the same as the records, as far as a form can tell. */
function changeOf(
  sheet: SheetName,
  unit: FormUnit,
  { key, name }: EntryStep,
  { pct, date }: CellReading,
  written?: string,
) {
  const old = toNumber(unit.prog[key]);
  const oldDate = (unit.dates[key] ?? '').slice(0, 10);
  if (pct === inRange(old) && (pct < FINISHED_PCT || !date || date === oldDate)) return null;
  const { kind, id, tok, label } = unit;
  const isNewer = written !== undefined && inRange(Number(written)) !== inRange(old);
  const values = { old, new: pct, oldDate, newDate: date, drop: pct < old, isNewer };
  return { kind, id, tok, label, sheet, key, name, ...values } satisfies ImportChange;
}
