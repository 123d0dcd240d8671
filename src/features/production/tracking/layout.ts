import { dotted, t } from '@/core/texts';
import type { Cell, Rows, Sheet } from '@/shared/files/readWorkbook';
import { MARK, META, PARTS, SHEETS } from './form';

export const textOf = (cell: Cell | undefined) => String(cell ?? '').trim();

const isForm = (sheet: Cell | undefined) => SHEETS.some(name => name === sheet);

/** "pos:p17" in the row of a part, empty in all others. */
export const tokOf = (row: Rows[number]) => /^(pos|group):.+/.exec(textOf(row[0]))?.[0] ?? '';

/** Where the column of a step was when the form was written, and its heading. */
export type StepColumn = { sheet: string; index: number; key: string; title: string };

export type Meta = {
  token: string;
  columns: StepColumn[];
  /** The parts by the label they had when the form was written; empty for a label that several have. */
  partOf: Map<string, string>;
  /** What the cell of a part and a step held then, as far as the form knows the part. */
  written: (tok: string, key: string) => string | undefined;
};

/** What a tracking form says about itself. Fails with a message when it is none of this project. */
export function metaOf(pid: number, sheets: readonly Sheet[]): Meta {
  const rows = sheets.find(({ name }) => name === META)?.rows;
  if (!rows) throw refusal(t('Bu dosya TAVIK takip formu değil (gizli _meta sayfası yok).'), sheets);
  if (!textOf(rows[0]?.[1]).startsWith(MARK)) {
    throw refusal(t('_meta sayfası var ama imza okunamadı (ilk satır değişmiş olabilir).'), sheets);
  }
  const values = new Map(rows.filter(row => textOf(row[1])).map(row => [textOf(row[0]), textOf(row[1])]));
  const project = values.get('project_id');
  if (project && project !== String(pid)) {
    throw new Error(t('Bu form başka bir projeye ait (id {id})', { id: project }));
  }

  // Its rows would be passed over without a word.
  const stray = sheets.find(({ name, rows }) => name !== META && !isForm(name) && rows.some(tokOf));
  if (stray) {
    const [a, b] = SHEETS;
    throw new Error(
      t('"{s}" sayfası okunmaz: form sayfalarının adı "{a}" ve "{b}" olmalı. Adını düzeltin; kopyaysa silin.', {
        s: stray.name,
        a,
        b,
      }),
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
    written(tok, key) {
      const row = parts.get(tok);
      return row && textOf(row[keys.indexOf(key)]);
    },
  };
}

/** People break long headings into lines. */
export const headingOf = (cell: Cell | undefined) => textOf(cell).replace(/\s+/g, ' ');

export function refusal(reason: string, sheets: readonly Sheet[]) {
  const names = sheets.map(({ name }) => name).join(', ') || '—';
  const isCustomers = sheets[0]?.rows
    .slice(0, 10)
    .some(row => row.some(cell => /^(bereich|position nr\.)$/i.test(textOf(cell))));
  const hint = isCustomers
    ? t('Bu bir Rozuve progress dosyası görünüyor — Ayar sayfasındaki Rozuve panelinden aktarın.')
    : t(
        "İndirdiğiniz takip Excel'ini .xlsx olarak yükleyin. CSV veya tek sayfa kaydedilen dosyada gizli _meta sayfası kaybolur.",
      );
  return new Error(dotted(reason, t('Bulunan sayfalar: {l}', { l: names }), hint));
}
