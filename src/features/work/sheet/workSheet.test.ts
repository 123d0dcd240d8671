/** @jest-environment node */
import { api } from '@/core/server/client';
import type { Lang } from '@/core/texts';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../standin/inTests';
import { readWorkSheet, type SheetUnit, type WorkSheetData, type WorkSheetOptions } from '../forms/records';
import { workSheet } from './workSheet';

let sample: WorkSheetData;
beforeAll(async () => {
  const server = standinInTest();
  await server.signIn('markus');
  sample = readWorkSheet(await api('/api/work.php?a=sheet&pid=7'));
});

const all: WorkSheetOptions = { lang: 'de', area: 'both', stage: '', done: false, pct: false };
const unit: SheetUnit = { stage: 'E2', no: 'A', name: 'Träger', n: 1, kg: 12.34, p: { cut: 0 } };

/** What a sheet with these parts says, cell by cell. */
function cells(units: Partial<SheetUnit>[], options: Partial<WorkSheetOptions> = {}) {
  const data: WorkSheetData = {
    ...sample,
    areas: ['shop', 'site'],
    stages: { E2: 'Halle' },
    cols: [
      { key: 'cut', area: 'shop', n: { tr: 'Kesim', de: 'Zuschnitt' } },
      { key: 'bolt', area: 'site', n: { tr: 'Cıvata' }, tn: { de: 'Stahl' } },
    ],
    units: units.map(change => ({ ...unit, ...change })),
  };
  const html = workSheet(data, { ...all, ...options })?.html ?? '';
  const body = /<tbody>(.*)<\/tbody>/s.exec(html)?.[1] ?? '';
  return [...body.matchAll(/<td class="(\S*) ?(\w*)"[^>]*>([^<]*)|<td colspan[^>]*>([^<]*)/g)].map(
    ([, , look, text, stage]) => stage ?? (look ? `${look}:${text}` : text),
  );
}

test.each<[string, Partial<SheetUnit>[], Partial<WorkSheetOptions>, (string | undefined)[]]>([
  [
    'stages in order, parts without one last',
    [{ stage: '' }, { stage: 'e10' }, {}],
    { area: 'shop' },
    [
      'E2 Halle',
      '1',
      'A',
      'Träger',
      '1',
      '12,3',
      '',
      'e10',
      '2',
      'A',
      'Träger',
      '1',
      '12,3',
      '',
      'Ohne Abschnitt',
      '3',
      'A',
      'Träger',
      '1',
      '12,3',
      '',
    ],
  ],
  [
    'percentages only where they are wanted',
    [{ n: 3, kg: '250.4', prof: 'HEA <200>', p: { cut: 100, bolt: 40 } }],
    { pct: true },
    ['E2 Halle', '1', 'A', 'Träger · HEA &lt;200&gt;', '3', '250', 'done:100', '40'],
  ],
  [
    'else marks alone',
    [{ n: 0, kg: null, p: { cut: '100', bolt: 40 } }, { p: { cut: 5 } }],
    {},
    ['E2 Halle', '1', 'A', 'Träger', '1', '0', 'done:', '', '2', 'A', 'Träger', '1', '12,3', '', 'off:'],
  ],
  ['no finished part', [{ p: { cut: 100 } }, { p: {} }], {}, []],
  [
    'a finished part if wanted',
    [{ p: { cut: 100 } }, { p: {} }],
    { done: true, area: 'shop' },
    ['E2 Halle', '1', 'A', 'Träger', '1', '12,3', 'done:'],
  ],
  ['the chosen stage', [{}, { stage: 'E3' }], { stage: 'E4' }, []],
])('%s', (_case, units, options, shown) => {
  expect(cells(units, options)).toEqual(shown);
});

/** The sample's parts over and over. */
const many = (n: number) =>
  Array.from({ length: n }, (_, i) => sample.units[i % sample.units.length] as SheetUnit).map((each, i) => ({
    ...each,
    no: `${each.no}-${i}`,
  }));

onPaper('the printed sheet', print => {
  test.each<[number, Lang]>([
    [3, 'de'],
    [30, 'tr'],
    [12, 'en'],
    [300, 'de'],
  ])('%i parts in %s', async (n, lang) => {
    const model = workSheet({ ...sample, units: many(n) }, { ...all, lang, done: true, pct: n < 300 });
    const pages = model ? await print(`work-sheet-${n}-${lang}`, model) : [];
    expect(pages.length).toBeGreaterThan(0);
    const heads = [
      sample.docs[lang]?.['hgs.nr'],
      sample.docs[lang]?.['hgs.shop'],
      sample.docs[lang]?.['hgs.sign_fill'],
    ];
    expect(
      paperFaults(
        pages,
        heads.filter(head => head !== undefined),
      ),
    ).toEqual([]);
  });
});
