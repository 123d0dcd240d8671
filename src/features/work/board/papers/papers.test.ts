/** @jest-environment node */

import { api } from '@/core/server/client';
import { loadWebDict } from '@/core/server/webDict';
import { type Lang, setLang } from '@/core/texts';
import { disk } from '@/platform/__mocks__/files';
import { readWorkbook } from '@/shared/files/readWorkbook';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../../standin/inTests';
import { type AwBoard, type AwPiece, readAwBoard } from '../records';
import { NO_FILTER } from '../rules';
import { exportBoard } from './boardOutput';
import { boardPaper, boardRows } from './boardPaper';

let server: ReturnType<typeof standinInTest>;
let sample: AwBoard;
beforeAll(async () => {
  server = standinInTest();
  await server.signIn('markus');
  sample = readAwBoard(await api('/api/awform.php?a=get&pid=7'));
});

async function speak(lang: Lang) {
  setLang(lang);
  for (const account of server.state.users) account.lang = lang;
  await loadWebDict(['hg.']);
}

const plain: AwPiece = { k: 1, pos: 'A-1', ready: {}, q: {}, g: {}, st: {} };

/** A board of a single part. */
const boardOf = (rows: AwPiece[]): AwBoard => ({
  ...sample,
  stages: [{ code: 'E2', parts: [{ key: 'g:1', no: 'A', n: 1, kind: 'group', id: '1', gp: {}, hu: [], rows }] }],
});

const paperCells = (board: AwBoard, filter = NO_FILTER) =>
  [...boardPaper(board, filter).html.matchAll(/<td>(.*?)<\/td>/g)].map(([, cell]) => cell);

test.each<[string, Partial<AwPiece>, Record<number, string>, Record<number, string>]>([
  ['nothing known', {}, { 0: 'A-1', 1: '—', 2: '—', 4: '—', 15: '—' }, { 0: 'A-1', 1: '', 2: '', 4: '', 15: '' }],
  [
    'a sample, due in one check',
    { smp: 'rate', ready: { shape: true, weld: true }, q: { weld: false } },
    { 0: 'A-1 (S)', 4: 'Due', 9: '—' },
    { 0: 'A-1', 4: '', 9: '' },
  ],
  [
    'work and its checks',
    {
      g: { mont: { p: ['Ali Öz', 'Bo <Li>'], s: '2030-05-03', e: null, pct: 40, w: [] } },
      q: {
        shape: { res: 'ret', by: 'Ingrid Löwenstein', date: '2030-05-04' },
        measure: { res: '', by: 'Ayşe' },
        kk: { res: 'ok', by: 'Ana María Ruiz' },
      },
      ship: { st: 'site', date: '2030-05-09' },
    },
    {
      1: 'Ali Öz, Bo &lt;Li&gt;',
      2: '03/05/2030',
      3: '—',
      4: 'Rejected (I. Löwenstein)',
      5: 'Incomplete (Ayşe)',
      14: 'OK (A. María Ruiz)',
      15: 'on site, 09/05/2030',
    },
    {
      1: 'Ali Öz, Bo <Li>',
      2: '2030-05-03',
      3: '',
      4: 'Rejected / Ingrid Löwenstein / 2030-05-04',
      5: 'Incomplete / Ayşe / ',
      15: 'on site, 09/05/2030',
    },
  ],
])('%s', async (_case, piece, onPage, inSheet) => {
  await speak('en');
  const board = boardOf([{ ...plain, ...piece }]);
  expect({ ...paperCells(board) }).toMatchObject(onPage);
  const [, [stage, part, ...cells] = []] = boardRows(board, NO_FILTER);
  expect([stage, part]).toEqual(['E2', 'A']);
  expect({ ...cells }).toMatchObject(inSheet);
});

test('both hold what the filter leaves, and the paper says that it is not all', async () => {
  await speak('de');
  const board = boardOf([plain, { ...plain, pos: 'A-2', q: { weld: { res: 'ret' } } }]);
  const filter = { q: '', ret: true };
  expect(paperCells(board, filter)[0]).toBe('A-2');
  expect(boardPaper(board, filter).badge).toBe('Nur beanstandete');
  await exportBoard(board, filter);
  const [file] = disk.values();
  const [sheet] = await readWorkbook(file as Uint8Array);
  expect([sheet?.name, ...(sheet?.rows ?? []).map(row => row[2])]).toEqual(['TAVIK', 'Stück', 'A-2']);
  expect(boardRows(board, { q: 'b', ret: false })).toHaveLength(1);
});

/** The sample's pieces over and over. */
function many(n: number): AwBoard {
  const pieces = sample.stages.flatMap(({ parts }) => parts.flatMap(({ rows }) => rows));
  return boardOf(Array.from({ length: n }, (_, i) => pieces[i % pieces.length] as AwPiece));
}

onPaper('the printed board', print => {
  test.each<[number, Lang]>([
    [1, 'de'],
    [30, 'tr'],
    [500, 'de'],
  ])('%i pieces in %s', async (n, lang) => {
    await speak(lang);
    const project = { number: '2030-014', name: 'Neubau Logistikhalle Nord mit Kranbahn' };
    const model = boardPaper(many(n), NO_FILTER, project);
    const pages = await print(`board-${n}-${lang}`, model);
    expect(paperFaults(pages, [/<th>(.*?)</.exec(model.html)?.[1] ?? ''])).toEqual([]);
  });
});
