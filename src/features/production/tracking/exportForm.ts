import { today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { newId } from '@/core/newId';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { loadXlsx } from '@/platform/xlsx';
import { saveXlsx } from '@/shared/files/saveFiles';
import { nameOf } from '@/steel/names';
import type { Phase, SteelBaseReply } from '@/steel/records';
import { phaseOf } from '@/steel/workSteps';
import type { TrackingSnapshot } from '../records';
import {
  COATING,
  type EntryStep,
  type FormUnit,
  isInScope,
  LABEL,
  MARK,
  META,
  model,
  NO_COATING,
  NOTE,
  OUT_OF_SCOPE,
  PARTS,
  SHEETS,
  type SheetName,
  stepName,
  type TrackingFormModel,
} from './form';

type Value = string | number;
type Column = { title: string; width: number; hidden?: boolean; step?: EntryStep; value: (unit: FormUnit) => Value };

const INSTRUCTIONS =
  'Hücrelere YÜZDE yaz (0–100, ör. 50 ya da 50%) · 100 = tamamlandı (bugün) · TARİH yaz (GG.AA.YYYY) = o gün %100 tamamlandı · boş = dokunma · "-" = geri al · k.d. = kapsam dışı';

const COATING_LABELS: Record<string, string> = {
  boya: 'Boya',
  galvaniz: 'Galvaniz',
  yok: 'Kaplama yok',
  '': NO_COATING,
};

const STEPS_OF: Record<SheetName, { phases: readonly Phase[]; width: number }> = {
  İmalat: { phases: ['satinalma', 'imalat', 'kaplama'], width: 13 },
  Montaj: { phases: ['saha'], width: 15 },
};

/** Makes the project's tracking form, leaves a copy of its values on the server and offers it to the phone's other apps. */
export async function downloadXlsx(pid: number, reply: SteelBaseReply) {
  const { utils } = await loadXlsx();
  const form = model(reply);
  if (!form.units.length) throw new Error(t('Aktarılacak kayıt yok'));

  const book = utils.book_new();
  const steps: { sheet: SheetName; index: number; step: EntryStep }[] = [];
  for (const sheet of SHEETS) {
    const columns = columnsOf(form, sheet);
    utils.book_append_sheet(book, await filledSheet(form, reply.project?.name ?? '', columns), sheet);
    for (const [index, { step }] of columns.entries()) if (step) steps.push({ sheet, index, step });
  }
  const payload = valuesOf(form.units, steps);
  // Tells the server later what people saw when they filled in the form. Without it, the import says so itself.
  const snapshot: TrackingSnapshot = { token: newId('t'), payload, row_count: form.units.length };
  const token = await api(`/api.php?action=steel_tracking_snapshot&pid=${pid}`, snapshot).then(
    () => snapshot.token,
    () => '',
  );
  const meta = utils.aoa_to_sheet([
    ['__tavik__', `${MARK}_V1`],
    ['project_id', String(pid)],
    ['token', token],
    ['exported', new Date().toISOString()],
    [],
    ['sheet', 'col_index', 'step_key', 'step_name'],
    ...steps.map(({ sheet, index, step }) => [sheet, index, step.key, step.name]),
    // By these the import knows which rows and cells are as they were.
    [PARTS, 'label', ...steps.map(({ step }) => step.key)],
    ...form.units.map(({ tok, label }) => [
      tok,
      label,
      ...steps.map(({ step }) => payload[`${tok}|${step.key}`] || null),
    ]),
  ]);
  utils.book_append_sheet(book, meta, META);
  book.Workbook = { Sheets: book.SheetNames.map(name => ({ Hidden: name === META ? 1 : 0 })) };

  const project = (reply.project?.name || 'proje').replace(/[^\w.-]+/g, '_').slice(0, 40);
  const name = `${project}-takip-${today()}.xlsx`;
  await saveXlsx(book, name);
  return { rows: form.units.length, steps: steps.length, name };
}

/** Rows made in one go: in between the phone draws, and the button shows that it is at work. */
const STRETCH = 300;

async function filledSheet({ units }: TrackingFormModel, project: string, columns: readonly Column[]) {
  const { utils } = await loadXlsx();
  const head = [
    [`TAVIK — Çelik Takip Formu · ${project}`],
    ['Rapor tarihi:', null, 'Dolduran:'],
    [INSTRUCTIONS],
    [],
    columns.map(({ title }) => title),
  ];
  const sheet = utils.aoa_to_sheet(head, { dense: true });
  for (let from = 0; from < units.length; from += STRETCH) {
    await new Promise(resolve => setTimeout(resolve));
    const rows = units.slice(from, from + STRETCH).map(unit => columns.map(({ value }) => orEmpty(value(unit))));
    utils.sheet_add_aoa(sheet, rows, { origin: -1 });
  }
  sheet['!cols'] = columns.map(({ width, hidden }) => ({ wch: width, hidden }));
  sheet['!merges'] = [0, 2].map(r => ({ s: { r, c: 0 }, e: { r, c: columns.length - 1 } }));
  return sheet;
}

/** An empty text would be a filled cell. */
const orEmpty = (value: Value) => (value === '' ? null : value);

function valuesOf(units: readonly FormUnit[], steps: readonly { step: EntryStep }[]) {
  const values: Record<string, number> = {};
  for (const unit of units) {
    for (const { step } of steps) {
      if (isInScope(unit, step)) values[`${unit.tok}|${step.key}`] = toNumber(unit.prog[step.key]);
    }
  }
  return values;
}

function columnsOf({ iso, active, entry }: TrackingFormModel, sheet: SheetName): Column[] {
  const { phases, width } = STEPS_OF[sheet];
  const columnOf = (title: string, step?: EntryStep) => ({
    title,
    width,
    value: (unit: FormUnit) => valueIn(unit, step),
  });
  // The site sees what has been shipped; it is filled in on the other sheet.
  const shipped = active.filter(step => sheet === 'Montaj' && step.step_key === 'sah' && phaseOf(step) !== 'saha');
  const shippedEntry = entry.find(({ key }) => key === 'sah');
  return [
    { title: 'Kimlik', width: 16, hidden: true, value: unit => unit.tok },
    { title: iso ? 'Bölge' : 'Aşama', width: 14, value: unit => (iso ? unit.zone : unit.stage) },
    { title: LABEL, width: 28, value: unit => unit.label },
    { title: 'İş Türü', width: 12, value: ({ type, type_key }) => (type ? nameOf(type) || type.type_key : type_key) },
    { title: COATING, width: 12, value: ({ coating }) => COATING_LABELS[coating] ?? coating },
    { title: 'Miktar', width: 11, value: ({ qty }) => Math.round(qty * 1000) / 1000 },
    { title: 'Birim', width: 7, value: ({ type }) => type?.unit ?? '' },
    ...shipped.map(step => columnOf(`${stepName(step)} (i)`, shippedEntry)),
    ...entry.filter(({ phase }) => phases.includes(phase)).map(step => ({ ...columnOf(step.name, step), step })),
    { title: NOTE, width: 26, value: () => '' },
  ];
}

function valueIn(unit: FormUnit, step: EntryStep | undefined): Value {
  if (!step || !isInScope(unit, step)) return OUT_OF_SCOPE;
  const pct = toNumber(unit.prog[step.key]);
  // The number 0.5 would come back as 50 %, as cells formatted for percentages hold it.
  return pct > 1 ? pct : pct > 0 ? String(pct) : '';
}
