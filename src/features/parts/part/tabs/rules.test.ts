import { setLang } from '@/core/texts';
import { partFacts } from '../facts';
import { type PartDetail, readPart } from '../records';
import { partEvents } from './events';
import { toRepeat } from './InspectionsPanel';
import { openIssues } from './issues';
import { mainFirst } from './MembersPanel';
import { stepHint } from './steps';

setLang('tr');

const part = (record: object) =>
  readPart({
    today: '2030-05-06',
    prog: {},
    ...record,
    unit: { kind: 'pos', ...(record as Partial<PartDetail>).unit },
  });

test.each([
  [[], 'Kapsamda yok'],
  [[100, 0, 100, 0], 'Sıradaki adım: 4'],
  [[100, 0, 100], 'Sıradaki adım: 2'],
  [[100, '40.4'], 'Devam eden: 2 · %40'],
  [[99.5, 100], 'Tüm adımlar bitti'],
])('steps at %j are summed up as "%s"', (values, hint) => {
  const steps = values.map((_, i) => ({ key: `k${i}`, name: String(i + 1) }));
  const pct = Object.fromEntries(values.map((value, i) => [`k${i}`, { pct: value }]));
  const detail = part({ steps, pct });
  expect(stepHint(partFacts(detail), detail.steps)).toBe(hint);
});

test('events stand newest first; a day counts as its noon, and equal times keep their order', () => {
  const note = { area: 'shop', created_at: '2030-05-03 14:00:00' };
  const change = { step_key: 'kes,x', old_pct: 50, new_pct: 100, work_date: '2030-05-03' };
  const work = { date: '2030-05-03', area: 'shop', name: 'Emre', hours: '1.5' };
  const detail = part({
    comments: [
      { ...note, id: 2, check_result: 'nok' },
      { ...note, id: 1 },
    ],
    steps: [{ key: 'kes', name: 'Kesim' }],
    log: [
      { ...change, changed_at: '2030-05-03 11:59:00' },
      { ...change, changed_at: '2030-05-04 07:00:00', new_pct: 60 },
    ],
    work: [work, { ...work, name: 'Jonas' }, work],
    ship: [{ id: '1', kind: 'kaplama', no: 'K-1', ship_date: '2030-05-02' }, { id: '2' }],
  });
  expect(partEvents(detail).map(({ title, tone, detail, body }) => [title, tone, detail || body])).toEqual([
    ["Kesim, x: %50'den %60'a", undefined, 'iş günü 03.05.2030'],
    ['Uygun değil · Atölye', 'bad', undefined],
    ['Not · Atölye', undefined, undefined],
    ['Atölye: 4,5 saat · 2 kişi', undefined, 'Emre, Jonas'],
    ["Kesim, x: %50'den %100'e", 'good', undefined],
    ['Kaplamaya gönderildi (K-1)', undefined, ''],
  ]);
});

test('everything that is open leads to where it is settled', () => {
  const nok = { check_result: 'nok', created_at: '2030-05-03 14:00:00' };
  const detail = part({
    comments: [
      { ...nok, id: 3, area: 'site', body: 'Pas' },
      { ...nok, id: 2, area: 'general', photos: ['a'] },
    ],
    reports: [
      { id: 5, kind: 'defect', status: 'open', body: 'Eğik' },
      { id: 6, kind: 'defect', status: 'done' },
    ],
    inspections: [
      { id: 1, seq: 4, status: 'failed' },
      { id: 2, seq: 5, status: 'open', due_on: '2030-05-09' },
    ],
    ncr: { 'fr:5': { code: 'NCR-1', status: 'closed' }, 'insp:1': { code: 'NCR-2', status: 'in_fix' } },
    qual: { ncr: [{ key: 'a', code: 'NCR-3', via: 'ST-1' }, { key: 'b' }] },
  });
  expect(openIssues(detail, partFacts(detail)).map(({ label, text, tab }) => [label, text, tab])).toEqual([
    ['NCR-1 · Eksik — açık', 'Eğik', 'kalite'],
    ['NCR-2 · düzeltmede', 'D-4', 'kalite'],
    ['NCR-3 · grup ST-1', undefined, 'kalite'],
    ['Uygun değil · Şantiye', 'Pas', 'santiye'],
    ['Uygun değil · Genel', '1 fotoğraf', 'kalite'],
    ['D-5 · açık', 'Atayan: ? · atanan: ? · son tarih 09.05.2030', 'kalite'],
  ]);
});

test.each([
  ['12', ['12', '7', '13']],
  ['B-1', ['7', '12', '13']],
])('the assembly %s lists its positions as %j', (label, order) => {
  const members = [
    { id: 'a', pos_no: '13' },
    { id: 'b', pos_no: '12', weight_total_kg: 5 },
    { id: 'c', pos_no: '7', weight_total_kg: '40' },
  ];
  expect(mainFirst({ label, members }).map(({ pos_no }) => pos_no)).toEqual(order);
});

test.each([
  ['open', 1],
  ['passed', 2],
])('while the second inspection of the failed D-2 is %s, D-%i is offered', (status, offered) => {
  const { inspections } = part({
    inspections: [
      { id: 3, seq: 3, status, reinspect_of: '2' },
      { id: 2, seq: 2, status: 'failed' },
      { id: 1, seq: 1, status: 'failed' },
    ],
  });
  expect(toRepeat(inspections)?.seq).toBe(offered);
});
