import { esc } from './esc';

// The pieces that report bodies are made of. Each gives markup in the classes of the print stylesheet; the `html` of a
// ReportModel is such pieces one after another.

/** A text or a figure, which is escaped here, or markup that is ready. */
export type Content = string | number | null | undefined | { html: string };

/** In a word that no column could hold there are places to break it, which don't show. */
const breakable = (text: unknown) => String(text ?? '').replace(/[^\s-]{30}(?=[^\s-])/gu, '$&\u200B');

/** A text as the tables write it: for ready markup that goes into a cell. */
export const written = (text: unknown) => esc(breakable(text));

const markup = (content: Content) => (content && typeof content === 'object' ? content.html : written(content));

const each = <T>(list: T[], write: (item: T, place: number) => string) => list.map(write).join('');

type Column = {
  /** Without any, the table has no head. */
  head?: Content;
  /** `n` for figures, at the right and never wrapped; `c` for marks, in the middle. */
  look?: 'n' | 'c';
  /** As stylesheets write it: '28%', '22mm'. */
  width?: string;
};

type Table = {
  columns: Column[];
  /** The cells of each row, or the heading of the rows that follow. */
  rows: (Content[] | { group: Content })[];
  total?: Content[];
};

/** Where a row has fewer cells than the table has columns, the first one takes the room of the missing. */
export function reportTable({ columns, rows, total }: Table): string {
  function row(cells: Content[], tag = 'td', look = '') {
    const missing = columns.length - cells.length;
    const markups = each(cells, (cell, place) => {
      const kind = columns[place && place + missing]?.look;
      const span = missing && !place ? ` colspan="${missing + 1}"` : '';
      return `<${tag}${kind ? ` class="${kind}"` : ''}${span}>${markup(cell)}</${tag}>`;
    });
    return `<tr${look && ` class="${look}"`}>${markups}</tr>`;
  }
  const heads = columns.map(({ head }) => head);
  const write = (cells: Content[] | { group: Content }) =>
    Array.isArray(cells) ? row(cells) : row([cells.group], 'td', 'grp');
  // A total never stands alone on a page: the last row goes with it.
  const end = total ? rows.length - 1 : rows.length;
  return [
    `<table class="t"><colgroup>${each(columns, ({ width }) => `<col${width ? ` style="width:${width}"` : ''}>`)}</colgroup>`,
    heads.some(Boolean) ? `<thead>${row(heads, 'th')}</thead>` : '',
    `<tbody>${each(rows.slice(0, end), write)}</tbody>`,
    total ? `<tfoot>${each(rows.slice(end), write)}${row(total)}</tfoot>` : '',
    '</table>',
  ].join('');
}

type Figure = { label: Content; value: Content; note?: Content; isBad?: boolean };

/** Key figures in boxes, four in a row. */
export function reportFigures(figures: Figure[]): string {
  const line = (look: string, text: Content) => markup(text) && `<div class="${look}">${markup(text)}</div>`;
  const boxes = each(
    figures,
    ({ label, value, note, isBad }) =>
      `<div class="tkdoc-kpi${isBad ? ' bad' : ''}">${line('k', label)}${line('v', value)}${line('s', note)}</div>`,
  );
  return `<div class="tkdoc-kpis">${boxes}</div>`;
}

type Photo = { /** As `photoLoader` gives it. */ src: string | null; caption?: Content };

/** Photos in the order given, three in a row; `missing` stands in the place of one that couldn't be had. */
export function reportPhotos(photos: Photo[], missing = ''): string {
  const figures = each(photos, ({ src, caption }) => {
    const photo = src ? `<img src="${esc(src)}" alt="">` : `<div class="missing">${esc(missing)}</div>`;
    return `<div>${photo}${markup(caption)}</div>`;
  });
  return `<div class="tkdoc-photos">${figures}</div>`;
}
