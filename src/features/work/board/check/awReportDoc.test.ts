/** @jest-environment node */
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { samplePhoto } from '@/shared/report/sampleReport';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../../standin/inTests';
import type { AwCheckKey, AwReport, AwSavedReport } from '../records';
import { awReportDoc } from './awReportDoc';

beforeAll(async () => {
  const server = standinInTest('de');
  await server.signIn('ingrid');
  setLang('de');
  await loadWebDict(['hg.', 'common.']);
});

const saved: AwSavedReport = { items: { 0: 'ok', 1: 'ret' }, dft: [], photos: [], by: 'Ingrid Löwenstein' };

const replyOf = (report: Partial<AwSavedReport>, more: Partial<AwReport> = {}): AwReport => ({
  report: { ...saved, ...report },
  edit: true,
  short_idx: [1],
  items_n: 3,
  groups: { 0: 'before', 1: 'before', 2: 'seam' },
  part: 'ST-8 · Stütze',
  pos: 'ST-8-3',
  today: '2030-05-06',
  me: '',
  ...more,
});

/** Its texts, part by part. */
const textOf = (html: string) => html.replace(/<[^>]+>/g, '|').replace(/\|+/g, '|');

const coat = { coat: 'EP', t: '80', n: '12', mn: '78', mx: '112', av: '', st: 'ret' } as const;
const gone = { photos: [samplePhoto(false), null, null] };

test.each<[string, AwCheckKey, AwReport, object, RegExp, RegExp]>([
  ['groups, answers, and what is open', 'weld', replyOf({}), {}, /Vor dem Schw.*\|Beanstandet\|Nähte\|.*\|—\|/, /ZfP/],
  ['a short report', 'weld', replyOf({ ndt: { req: 'yok', rows: [] } }, { short: true }), {}, /Ergebnis/, /Nähte|ZfP/],
  ['no tests needed', 'weld', replyOf({ ndt: { req: 'yok', rows: [{ m: 'MT', st: 'ok' }] } }), {}, /Nicht nötig/, /MT/],
  ['tests', 'weld', replyOf({ ndt: { req: 'var', rows: [{ m: '', st: 'wait' }] } }), {}, /\|—\|Ausstehend\|/, /Nötig/],
  ['coats', 'paint', replyOf({ dft: [coat] }), {}, /\|EP\|80\|12\|78\|112\|Beanstandet\|/, /ZfP/],
  ['a note and a signature', 'kk', replyOf({ note: '<b>', ok: true }), {}, /&lt;b&gt;.*Löwenstein: Ich/, /Nähte/],
  ['missing photos', 'kk', replyOf({}), gone, /Fotos\|2 Fotos fehlen im Dokument/, /Keine Fotos/],
])('%s', (_case, check, reply, more, shown, hidden) => {
  const text = textOf(awReportDoc(reply, { check, ...more }).html);
  expect(text).toMatch(shown);
  expect(text).not.toMatch(hidden);
});

onPaper('a check report', print => {
  test.each([
    ['shape', 0, 0],
    ['weld', 1, 500],
    ['paint', 12, 2000],
    ['weld', 30, 0],
  ] as const)('%s with %i photos and a note of %i letters', async (check, photos, letters) => {
    const ndt = { req: 'var', rows: Array(10).fill({ m: 'UT', st: 'ok' }) } as const;
    const note = 'Kanten nachgestrichen. '.repeat(letters / 23);
    const report = { items: { 0: 'ok', 1: 'ok', 2: 'ret' }, ndt, dft: Array(10).fill(coat), note, ok: true } as const;
    const model = awReportDoc(replyOf({ ...report, dft: [...report.dft], ndt: { ...ndt, rows: [...ndt.rows] } }), {
      check,
      project: { number: '2030-014', name: 'Neubau Logistikhalle Nord mit Kranbahn und Verwaltungstrakt' },
      photos: Array.from({ length: photos }, (_, i) => samplePhoto(i % 3 === 2)),
    });
    expect(paperFaults(await print(`check-${check}-${photos}`, model), ['Geprüft'])).toEqual([]);
  });
});
