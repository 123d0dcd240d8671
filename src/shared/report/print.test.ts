/** @jest-environment node */
import type { ReportModel } from './records';
import { reportFigures, reportPhotos, reportTable } from './reportBody';
import { samplePhoto, sampleReport } from './sampleReport';
import { onPaper, paperFaults } from './testing/onPaper';

const range = (length: number) => Array.from({ length }, (_, i) => i + 1);

const HEAD = 'Position';
const SUM = 'Summe';
const SIGN = 'Bauleitung';

onPaper('on paper', print => {
  test.each([
    [0, 4],
    [0, 30],
    [3, 7],
    [8, 0],
    [8, 12],
    [20, 1],
    [24, 3],
    [28, 12],
    [15, 60],
    [45, 60],
  ])('%i parts and %i photos fill their pages', async (parts, photos) => {
    for (const land of [false, true]) {
      const name = `${parts}-parts-${photos}-photos-${land ? 'across' : 'upright'}`;
      const pages = await print(name, sampleReport({ lang: 'de', land, parts, photos }));
      expect([name, ...paperFaults(pages, [HEAD, SUM, SIGN])]).toEqual([name]);
    }
  });

  test.each([true, false])('signatures and a total (%s) never stand alone behind a long table', async hasTotal => {
    const faults: string[] = [];
    for (const rows of range(12).map(i => 62 + i)) {
      const html = reportTable({
        columns: [{ head: HEAD }, { head: 'Gewicht', look: 'n' }],
        rows: range(rows).map(i => [`HT-${i}`, i]),
        total: hasTotal ? [SUM, rows] : undefined,
      });
      const pages = await print(`signed-${rows}`, { title: 'Bericht', html, sign: [SIGN, 'Prüfer', 'Kunde'] });
      faults.push(...paperFaults(pages, [HEAD, SUM, SIGN]).map(fault => `${rows} rows: ${fault}`));
    }
    expect(faults).toEqual([]);
  });

  test.each([
    [true, 0],
    [true, 360],
    [false, 360],
  ])(
    'a paragraph goes with the last rows before it, with a total (%s) and %i px below the edge',
    async (hasTotal, top) => {
      const sections = range(80).map(rows => {
        const table = reportTable({
          columns: [{ head: HEAD }, { head: 'Gewicht', look: 'n' }],
          rows: range(rows).map(i => [`${rows}-${i}`, i]),
          total: hasTotal ? [SUM, rows] : undefined,
        });
        const words = 'Weights without paint and bolts. '.repeat(12);
        return `<div style="break-before:page;height:${top}px">Table ${rows}</div>${table}<p>Note ${rows}. ${words}</p>`;
      });
      const pages = await print('notes', { title: 'Bericht', html: sections.join('') });
      const isWithRow = (start: string, rows: number) =>
        pages.some(({ lines }) => [start, `${rows}-`].every(each => lines.some(({ text }) => text.startsWith(each))));
      const alone = range(80).flatMap(rows =>
        [`Table ${rows}`, `Note ${rows}.`].filter(start => !isWithRow(start, rows)),
      );
      expect(alone).toEqual([]);
    },
  );

  describe('what follows stands below all that came before it, wherever the page ends', () => {
    const lines = (count: number) => ({
      html: range(count)
        .map(i => `Zeile ${i}`)
        .join('<br>'),
    });
    const photos = (shapes: string) =>
      reportPhotos([...shapes].map(shape => ({ src: samplePhoto(shape === 'I'), caption: 'Foto' })));
    const LONG_SIGN = `${SIGN} und örtliche Bauüberwachung des Auftraggebers`;
    const SIGNATURE = `<div class="tkdoc-sign"><div>${LONG_SIGN}</div></div>`;
    const ROOM_TO_SIGN = 9;
    const before: Record<string, string> = {
      'a long label': `<table class="t"><tr><th>${lines(4).html}</th><td>Wert</td></tr></table>`,
      'a cell over several rows': `<table class="t"><tr><td rowspan="3">${lines(7).html}</td><td>1</td></tr>
        <tr><td>2</td></tr><tr><td>3</td></tr></table>`,
      'a row of many lines': reportTable({ columns: [{ head: HEAD }, {}], rows: [['1', lines(9)]] }),
    };
    for (const shapes of ['I', 'I-', 'I--', '-I-', '---I-']) before[`photos ${shapes}`] = photos(shapes);

    test.each(
      Object.keys(before).flatMap(name => [
        [name, SIGNATURE, ROOM_TO_SIGN] as const,
        ...(name.startsWith('photos') ? [] : [[name, `<p>${SIGN}</p>`, 0] as const]),
      ]),
    )('%s, then %s', async (name, end, room) => {
      const sections = range(34).map(
        i => `<div style="break-before:page;height:${i * 30}px"></div>${before[name]}${end}`,
      );
      const pages = await print('covered', { title: 'Bericht', html: sections.join('') });
      const spaces = pages.flatMap(({ lines, photos }) => {
        const last = lines.find(({ text }) => text.startsWith(SIGN));
        if (!last) return [];
        const others = [...lines.filter(({ top, text }) => top < last.top && !text.startsWith('TAVIK')), ...photos];
        return last.top - Math.max(...others.map(({ bottom }) => bottom));
      });
      expect(spaces).toHaveLength(sections.length);
      expect(spaces.filter(space => space < room || space === Infinity)).toEqual([]);
    });
  });

  test('every page has its foot, and the head of a table that goes on', async () => {
    const pages = await print('long', sampleReport({ lang: 'de', parts: 60, photos: 4 }));
    for (const { lines, height } of pages) {
      const has = (start: string) => lines.some(({ text }) => text.startsWith(start));
      expect(has(HEAD)).toBe(lines.some(({ text }) => /^HT-\d+Haupt/.test(text)));
      expect(lines.find(({ text }) => text.startsWith('TAVIK · 2030-014'))?.top).toBeGreaterThan(height - 14);
    }
  });

  test('a heading goes with what follows it, wherever the page ends', async () => {
    const heights = [800, 830, 860, 890, 920, 950, 980];
    const sections = heights.map(
      height => `<div style="break-before:page;height:${height}px"></div><h2>Heading ${height}</h2>
        ${reportTable({ columns: [{ head: HEAD }], rows: [[`Row ${height}`]] })}`,
    );
    const pages = await print('headings', { title: 'Bericht', html: sections.join('') });
    const pageOf = (text: string) => pages.findIndex(({ lines }) => lines.some(line => line.text === text));
    expect(heights.map(height => pageOf(`Heading ${height}`))).toEqual(heights.map(height => pageOf(`Row ${height}`)));
    expect(pages.length).toBeGreaterThan(heights.length);
  });

  const names = ['Hans-Joachim Schwarzenberger', 'Ayşe Yıldırım-Karamanoğlu', 'İ. Öz'];
  const days = range(31).map(String);
  const checks = range(4).flatMap(() => ['Schweißnahtprüfung', names[0], '06.05.2030', 'Korrosionsschutz']);
  const wide = reportTable({ columns: checks.map(head => ({ head })), rows: [checks] });
  const word = 'Donaudampfschifffahrtsgesellschaft'.repeat(6);
  const image = `<img src="${samplePhoto(true)}" alt="">`;

  const papers: Record<string, Partial<ReportModel>> = {
    timesheet: {
      land: true,
      html: reportTable({
        columns: [{ head: HEAD }, ...days.map(head => ({ head, look: 'c' as const })), { head: 'Σ', look: 'n' }],
        rows: range(60).map(i => [names[i % 3], ...days.map(() => '10,5'), '325,75']),
        total: [SUM, ...days.map(() => '437,75'), '19.545,25'],
      }),
    },
    thirtyColumnsOfMoney: {
      land: true,
      html: reportTable({
        columns: [{ head: HEAD }, ...range(30).map(i => ({ head: `KW ${i}`, look: 'n' as const }))],
        rows: [[names[0], ...range(30).map(() => '12.345,67')]],
        total: [SUM, ...range(30).map(() => '24.691,34')],
      }),
    },
    sixteenColumns: { html: wide },
    sixteenColumnsAcross: { html: wide, land: true },
    longWords: {
      html: [
        `<h2>${word}</h2><p>${word}</p>`,
        reportFigures([{ label: word, value: word }]),
        reportTable({ columns: [{ head: HEAD }, { head: word }], rows: [[word, word]] }),
      ].join(''),
    },
    photosBesideTheGrid: { html: image.repeat(3) },
    fourSignatures: {
      html: reportPhotos(range(27).map(i => ({ src: samplePhoto(false), caption: i }))),
      sign: [SIGN, 'Prüfer', 'Fahrer', 'Empfänger'],
    },
  };
  test.each(Object.keys(papers))('%s', async name => {
    const pages = await print(name, { title: 'Bericht', html: '', sign: [SIGN], ...papers[name] });
    expect(paperFaults(pages, [HEAD, SUM, SIGN, 'Empfänger'])).toEqual([]);
  });
});
