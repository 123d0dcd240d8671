/** @jest-environment node */
import { reportPhotos, reportTable } from '@/shared/report/reportBody';
import { inBrowser } from './testing/inBrowser';
import { colorOf, findMarks } from './testing/marks';

const range = (length: number) => Array.from({ length }, (_, i) => i);

const LINES = 45;
const PHOTOS = 14;

const photo = (color: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><rect width="40" height="30" fill="${color}"/></svg>`,
  )}`;

inBrowser('a PDF', (page, makePdf) => {
  test.each([
    [9, 20, false],
    [37, 20, false],
    [70, 20, true],
    [12, 90, true],
    [23, 90, false],
    [41, 90, false],
  ])('holds %i rows of %i px, the lines and the photos once and whole (across: %s)', async (rows, height, land) => {
    const html = [
      '<h2>Teile</h2>',
      reportTable({
        columns: [{ head: 'Teil' }, { head: 'Bezeichnung', width: '60%' }, { head: 'Marke' }],
        rows: range(rows).map(row => {
          const bar = `<i style="display:block;width:16px;height:${height}px;background:${colorOf(row)}"></i>`;
          const cells = [{ html: bar }, `Kiriş ${row}`, ''];
          return row % 2 ? cells.reverse() : cells;
        }),
        total: ['Summe', rows, ''],
      }),
      '<h2>Text</h2><div>',
      ...range(LINES).map(i => `<span style="background:${colorOf(i)}">${'&nbsp;'.repeat(9)}</span> Zeile ${i}<br>`),
      '</div><h2>Fotos</h2>',
      reportPhotos(range(PHOTOS).map(i => ({ src: photo(colorOf(i)), caption: i }))),
    ].join('');
    const name = `${rows}-rows-${height}-px${land ? '-across' : ''}`;
    const found = await findMarks(page(), await makePdf(name, { title: 'Marken', html, land, lang: 'de' }));

    const colors = [rows, LINES, PHOTOS].flatMap(length => range(length).map(colorOf));
    expect(found.map(({ color }) => color)).toEqual(colors);
    // Every second row has its bar in the last column.
    const places = range(rows).map(row => (found[row]?.left ?? 0) > 400);
    expect(places).toEqual(range(rows).map(row => row % 2 === 1));
    const heights = found.map(bar => bar.height);
    const isCut = (all: number[], whole: number) => all.some(each => Math.abs(each - whole) > 3);
    const [lines, photos] = [heights.slice(rows, rows + LINES), heights.slice(rows + LINES)];
    expect(isCut(heights.slice(0, rows), height)).toBe(false);
    expect(isCut(lines, Math.max(...lines))).toBe(false);
    expect(isCut(photos, Math.max(...photos))).toBe(false);
  });
});
