import { isSet } from '@/core/figures';
import { decimalParse } from '@/core/numbers';
import { download } from '@/core/server/download';
import { wt } from '@/core/server/webDict';
import { type Lang, lang, t } from '@/core/texts';
import { loadXlsx } from '@/platform/xlsx';
import { type Rows, readWorkbook } from '@/shared/files/readWorkbook';
import { saveXlsx } from '@/shared/files/saveFiles';
import type { DailyWeek } from '../week/records';

/** The server writes the sheet's labels, areas and states in German, whoever asks. */
const dailyExportLabels: Record<Lang, string[]> = {
  tr: ['Proje', 'Tarih', 'Hafta', 'Alan', 'Ek iş talebi', 'Çalışan', 'İş', 'Tür', 'Saat', 'Durum'],
  de: ['Projekt', 'Datum', 'KW', 'Bereich', 'Nachtrag', 'Mitarbeiter', 'Arbeit', 'Typ', 'Stunden', 'Status'],
  en: ['Project', 'Date', 'Week', 'Area', 'Variation', 'Worker', 'Work', 'Type', 'Hours', 'Status'],
};

/** Shares the hours of a week as a spreadsheet. The server's texts "day." and "common." must be there. */
export async function dailyExcel(pid: number, { mon, sun, type_names }: Pick<DailyWeek, 'mon' | 'sun' | 'type_names'>) {
  const { ok, type, bytes } = await download(`/api/daily.php?a=export&pid=${pid}&from=${mon}&to=${sun}`);
  if (!ok || type !== 'text/csv') throw new Error(t('Dosya alınamadı — tekrar deneyin.'));
  const [sheet] = await readWorkbook(bytes);
  const { utils } = await loadXlsx();
  const workbook = utils.book_new();
  utils.book_append_sheet(workbook, utils.aoa_to_sheet(dailyExportRows(sheet?.rows ?? [], type_names)), 'TAVIK');
  await saveXlsx(workbook, `TAVIK-${pid}-${mon}.xlsx`);
}

/** The rows of the sheet: those of the server in the user's language, with hours that a spreadsheet can add up. */
export function dailyExportRows(rows: Rows, typeNames: Record<string, string> = {}): (string | number)[][] {
  // Who has approved isn't in the sheet: the brackets for his name go.
  const approved = wt('day.st_approved', { by: '' }).replace(/\s*\(\s*\)/g, '');
  /** By column. What people wrote may be any of these words too. */
  const words = new Map([
    [
      3,
      new Map([
        ['Werkstatt', wt('common.shop')],
        ['Baustelle', wt('common.site')],
      ]),
    ],
    [6, new Map([['(nicht verteilt)', wt('day.unsplit')]])],
    [7, new Map(Object.entries(typeNames))],
    [
      9,
      new Map([
        ['freigegeben', approved.trim()],
        ['offen', wt('day.st_draft')],
      ]),
    ],
  ]);
  const cell = (text: string, column: number) =>
    column === HOURS ? hoursCell(text) : (words.get(column)?.get(text) ?? text);
  const filled = rows.slice(1).filter(row => row.some(isSet));
  return [
    dailyExportLabels[lang()],
    ...filled.map(row =>
      Array.from({ length: Math.max(10, row.length) }, (_, column) => cell(String(row[column] ?? ''), column)),
    ),
  ];
}

const HOURS = 8;

/** Empty hours are none; what is no number stays as it was sent. */
function hoursCell(text: string): string | number {
  const hours = decimalParse(text) ?? 0;
  return Number.isNaN(hours) ? text : hours;
}
