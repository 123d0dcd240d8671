import { toNumber } from '@/core/figures';
import { loadXlsx } from '@/platform/xlsx';
import { saveXlsx } from '@/shared/files/saveFiles';
import type { Position } from '@/steel/records';
import { typeName } from '@/steel/typeList';
import type { Calculator } from './calc';

/** The titles are the same in every language, as other programs read the sheet. */
const COLUMNS: [title: string, value: (position: Position, calc: Calculator) => string | number][] = [
  ['Montaj', ({ assembly }) => assembly ?? ''],
  ['Poz', ({ pos_no }) => pos_no ?? ''],
  ['Tür', ({ type_key }, { typeOf }) => nameOf(typeOf(type_key)) ?? type_key ?? ''],
  ['Profil', ({ profile }) => profile ?? ''],
  ['Malzeme', ({ material }) => material ?? ''],
  ['Adet', ({ qty }) => toNumber(qty)],
  ['Uzunluk (mm)', ({ length_mm }) => toNumber(length_mm)],
  ['Alan (m²)', ({ area_m2 }) => toNumber(area_m2)],
  ['kg/adet', ({ weight_unit_kg }) => toNumber(weight_unit_kg)],
  ['Toplam kg', ({ weight_total_kg }) => toNumber(weight_total_kg)],
  ['Norm saat', (position, { hrs }) => Number(hrs(position).toFixed(2))],
  ['%', (position, { pct }) => Number(pct(position).toFixed(1))],
];

const nameOf = (type: ReturnType<Calculator['typeOf']>) => type && typeName(type);

/** Offers these positions to the phone's other apps as a spreadsheet. */
export async function exportXlsx(rows: readonly Position[], calc: Calculator) {
  const { utils } = await loadXlsx();
  const cells = rows.map(row => COLUMNS.map(([, value]) => value(row, calc)));
  const book = utils.book_new();
  utils.book_append_sheet(
    book,
    utils.aoa_to_sheet([COLUMNS.map(([title]) => title), ...cells], { dense: true }),
    'Pozlar',
  );
  await saveXlsx(book, `${calc.project || 'proje'}-pozlar.xlsx`);
}
