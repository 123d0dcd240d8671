import { rounded } from '@/core/numbers';
import { loadXlsx } from '@/platform/xlsx';
import { saveXlsx } from '@/shared/files/saveFiles';
import type { PackListTotals, PackUnit } from '@/steel/packing';
import type { PackList, SteelBaseReply } from '@/steel/records';

const STATUS: Record<string, string> = {
  hazirlik: 'Hazırlık',
  yuklendi: 'Yüklendi',
  sevk: 'Sevk edildi',
  teslim: 'Sahada teslim alındı',
  gonderildi: 'Firmaya gönderildi',
  kaplandi: 'Kaplandı',
  geldi: 'Geri alındı',
};

const COLUMNS: [title: string, width: number, value: (unit: PackUnit) => string | number | null][] = [
  ['Montaj grubu / parça', 18, ({ label }) => label],
  ['Açıklama', 26, ({ name }) => name],
  ['Profil', 16, ({ profile }) => profile],
  ['Adet', 8, ({ count }) => count],
  ['En uzun (mm)', 12, ({ maxLen }) => maxLen || null],
  ['Toplam kg', 12, ({ kg }) => rounded(kg, 1)],
  ['Bölge', 12, ({ zone }) => zone],
  ['Aşama', 9, ({ stage }) => stage],
];

type Totals = Pick<PackListTotals, 'kg' | 'maxLen'>;

const packRows = (reply: SteelBaseReply, units: readonly PackUnit[], { kg, maxLen }: Totals, list: PackList) => [
  ['PACKING LIST'],
  ['Proje', reply.project?.name ?? ''],
  ['Paket No', list.no ?? ''],
  ['Açıklama', list.name ?? ''],
  ['Sevk Tarihi', list.ship_date ?? ''],
  ['Araç', list.truck ?? ''],
  ['Durum', STATUS[list.status ?? ''] ?? list.status ?? ''],
  [],
  COLUMNS.map(([title]) => title),
  ...units.map(unit => COLUMNS.map(([, , value]) => value(unit))),
  [],
  ['TOPLAM', '', '', '', '', rounded(kg, 1)],
  ['En uzun parça (mm)', maxLen],
];

/** Offers a list to the phone's other apps as a spreadsheet. It is Turkish whoever asks: it travels with the truck. */
export async function packXlsx(reply: SteelBaseReply, units: readonly PackUnit[], totals: Totals, list: PackList) {
  const { utils } = await loadXlsx();
  const sheet = utils.aoa_to_sheet(packRows(reply, units, totals, list));
  sheet['!cols'] = COLUMNS.map(([, wch]) => ({ wch }));
  sheet['!merges'] = [{ s: { r: 0, c: 0 }, e: { r: 0, c: COLUMNS.length - 1 } }];
  const book = utils.book_new();
  utils.book_append_sheet(book, sheet, 'Packing List');
  await saveXlsx(book, `packlist-${String(list.no || 'paket').replace(/[^\w.-]+/g, '_')}.xlsx`);
}
