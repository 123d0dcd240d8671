import { toNumber } from '@/core/figures';
import { dotted } from '@/core/texts';
import { formatNumber } from '@/core/written';
import { esc } from '@/shared/report/esc';
import type { ByLanguage, SheetColumn, SheetUnit, WorkSheetOptions } from '../forms/records';

// The pages are counted in their margin: sheets of several pages go from hand to hand. Each cell has its own borders:
// with collapsed ones, Chromium needs half a minute and 20 MB for 300 parts. In narrow columns the steps' names are
// turned, or hardly a word would stay whole.
export const SHEET_STYLE = `<style>
@page land{margin:0 0 9mm;@bottom-right{content:counter(page) " / " counter(pages);padding-right:14mm;
  font:600 8pt Barlow,Arial,sans-serif;color:#6B6680}}
.tkdoc-frame>tfoot>tr>td{height:8mm}
.tkdoc-foot{padding-bottom:0}
.tkdoc-meta{grid-template-columns:2fr 1.2fr .5fr 1.2fr 1.2fr}
.work-sheet{width:100%;table-layout:fixed;border-spacing:0;print-color-adjust:exact}
.work-sheet thead{display:table-header-group}
.work-sheet tr{break-inside:avoid}
.work-sheet :is(th,td){box-sizing:border-box;border:solid #9a97a8;border-width:0 1px 1px 0;padding:1px 3px;
  vertical-align:middle}
.work-sheet :is(th,td):first-child:not(.step){border-left-width:1px}
.work-sheet tr:first-child>th{border-top-width:1px}
.work-sheet th{background:#efeef6;text-align:center;overflow-wrap:anywhere;hyphens:auto}
.work-sheet th.area{background:#24116B;color:#fff;letter-spacing:.06em}
.work-sheet th.step{padding:1px;font-size:calc(1em - 1.2pt)}
.work-sheet.narrow th.step{padding:3px 0;font-size:1em}
.work-sheet.narrow .step span{display:inline-block;max-height:24mm;writing-mode:vertical-rl;transform:rotate(180deg);
  text-align:left}
.work-sheet .stage{break-after:avoid}
.work-sheet .stage td{border-top:2px solid #24116B;background:#f6f5fb;font-weight:700}
.work-sheet :is(.no,.part,.kg){overflow:hidden;text-overflow:ellipsis;white-space:nowrap}
.work-sheet .no{font-weight:700}
.work-sheet .part{color:#4A4560;font-size:calc(1em - .5pt)}
.work-sheet .kg{text-align:right}
.work-sheet .c{text-align:center}
.work-sheet .cell{height:7mm;padding:0;text-align:center;font-size:calc(1em - .5pt)}
.work-sheet .done{background:#3b3a46;color:#fff}
.work-sheet .off{background:repeating-linear-gradient(45deg,#fff 0 4px,#d5d3de 4px 5px)}
.work-sheet+p{font-size:8pt;color:#6B6680}
</style>`;

const LOCALES = { tr: 'tr-TR', de: 'de-DE', en: 'en-GB' };

type Sheet = {
  units: SheetUnit[];
  columns: SheetColumn[];
  areas: string[];
  options: WorkSheetOptions;
  /** The sheet's own texts, in its language. */
  text: (key: string) => string;
  stageText: (code: string) => string;
};

export function sheetTable({ units, columns, areas, options, text, stageText }: Sheet): string {
  const { lang, pct } = options;
  const inLanguage = (name?: ByLanguage | null) => name?.[lang] || name?.tr;
  const size = columns.length > 14 ? 7 : columns.length > 10 ? 7.5 : 8.5;

  const head = (key: string, width: number) => `<th rowspan="2" style="width:${width}mm">${esc(text(key))}</th>`;
  const areaHeads = areas.map(area => {
    const n = columns.filter(column => column.area === area).length;
    return n ? `<th class="area" colspan="${n}">${esc(text(area === 'site' ? 'hgs.site' : 'hgs.shop'))}</th>` : '';
  });
  const stepHeads = columns.map(
    ({ key, n, tn }) => `<th class="step"><span>${esc(dotted(inLanguage(tn), inLanguage(n) || key))}</span></th>`,
  );

  function stepCell(value: SheetUnit['p'][string] | undefined): string {
    if (value == null) return '<td class="cell off"></td>';
    const done = Number(value) >= 100;
    const written = !pct || !toNumber(value) ? '' : done ? '100' : esc(value);
    return `<td class="cell${done ? ' done' : ''}">${written}</td>`;
  }

  function weight(value: unknown): string {
    const kg = toNumber(value);
    return formatNumber(kg, 0, kg >= 100 ? 0 : 1, LOCALES[lang]);
  }

  let previous: string | null = null;
  function unitRow({ stage = null, no, name, prof, n, kg, p }: SheetUnit, i: number): string {
    const isNew = stage !== previous;
    previous = stage;
    const title = esc(stage ? stageText(stage) : text('hgs.no_stage'));
    return [
      isNew ? `<tr class="stage"><td colspan="${columns.length + 6}">${title}</td></tr>` : '',
      `<tr><td class="c">${i + 1}</td><td class="no">${esc(no)}</td>`,
      `<td class="part">${esc(dotted(name, prof !== name && prof))}</td>`,
      `<td class="c">${Math.max(1, toNumber(n))}</td><td class="kg">${weight(kg)}</td>`,
      ...columns.map(({ key }) => stepCell(p[key])),
      '<td></td></tr>',
    ].join('');
  }

  return [
    `<table class="work-sheet${columns.length > 10 ? ' narrow' : ''}" style="font-size:${size}pt"><thead><tr>`,
    head('hgs.nr', 9) + head('hgs.pos', 22) + head('hgs.part', 30) + head('hgs.qty', 10) + head('kg', 15),
    ...areaHeads,
    `${head('hgs.note', 22)}</tr><tr>${stepHeads.join('')}</tr></thead>`,
    `<tbody>${units.map(unitRow).join('')}</tbody></table><p>${esc(text('hgs.legend'))}</p>`,
  ].join('');
}
