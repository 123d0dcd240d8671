import { setLang } from '@/core/texts';
import { type Draft, NO_DRAFT, problemOf, tabShowing, writeOf } from './composer/draft';
import { partFacts } from './facts';
import { readPart } from './records';
import { defaultArea, progressArea, tabOf, unitState } from './rules';

setLang('tr');

const part = ({ unit = {}, ...record }: { [field: string]: unknown; unit?: object }) =>
  readPart({ today: '2030-05-06', prog: {}, ...record, unit: { kind: 'pos', label: '101', ...unit } });

test.each([
  ['History', 'gecmis'],
  ['SITE', 'santiye'],
  ['imalat', 'imalat'],
  ['foto', 'genel'],
  [undefined, 'genel'],
])('a link to the tab "%s" opens %s', (named, tab) => {
  expect(tabOf(named)).toBe(tab);
});

test.each([
  ['imalat', 'site', true, 'shop'],
  ['genel', 'site', true, 'site'],
  ['genel', 'office', true, 'quality'],
  ['gecmis', 'office', false, 'general'],
] as const)('on the tab %s the user with the layout %s writes about (result: %s) %s', (tab, layout, isResult, area) => {
  expect(defaultArea(tab, layout, isResult)).toBe(area);
});

const SITE_STEP = [{ key: 'mon', phase: 'saha' }];

test.each([
  ['genel', [], null, 'shop'],
  ['genel', SITE_STEP, null, 'site'],
  ['genel', SITE_STEP, 99.4, 'shop'],
  ['kalite', SITE_STEP, 99.5, 'site'],
  ['imalat', SITE_STEP, 100, 'shop'],
  ['santiye', [], 0, 'site'],
] as const)(
  'from the tab %s with the site steps %j and %s %% in the workshop, progress is entered for the %s',
  (tab, steps, shop, area) => {
    const detail = part({ steps, prog: { shop } });
    expect(progressArea(tab, partFacts(detail), detail)).toBe(area);
  },
);

const GROUP = { id: 'g1', label: 'ST-1' };

test.each([
  [{ prog: { done: true }, unit: { plan_end: '2030-05-01' } }, 'Bitti'],
  [{ unit: { plan_end: '2030-05-05' } }, 'Gecikti · plan 05.05.2030'],
  [{ unit: { plan_end: '2030-05-06' } }, 'Başlamadı'],
  [{ prog: { total: '40.4' } }, 'Devam ediyor · %40'],
  [{ unit: { group: GROUP } }, 'ST-1 grubunda izleniyor'],
  [{ unit: { group: GROUP }, pct: { kes: { pct: 0 } } }, 'Başlamadı'],
])('%j is called "%s"', (record, text) => {
  const detail = part(record);
  expect(unitState(detail, partFacts(detail)).text).toBe(text);
});

test.each([
  ['shop', 'shop', 0],
  ['shop', 'quality', 0],
  ['shop', 'site', 1],
])('a "nok" of %s is closed by a later "ok" of the same area or of quality, here %s', (area, other, open) => {
  const created_at = '2030-05-06 10:00:00';
  const comments = [
    { id: 10, area: other, check_result: 'ok', created_at },
    { id: 9, area, check_result: 'nok', created_at },
  ];
  expect(partFacts(part({ comments })).openNok).toHaveLength(open);
});

const photo = { uri: 'a', width: 1, height: 1, fileName: 'a.jpg' };

test.each<[Partial<Draft>, string]>([
  [{}, 'Bir şey yazın'],
  [{ check: 'ok' }, ''],
  [{ check: 'nok', body: '  ' }, 'Neyin uygun olmadığını'],
  [{ check: 'nok', photos: [photo] }, ''],
  [{ check: 'defect', body: 'x' }, 'Türünü seçin'],
  [{ check: 'defect', cat: 'damage' }, 'Kısa bir açıklama'],
  [{ check: 'defect', cat: 'missing', body: 'x', qty: '1,2,3' }, 'Geçerli bir sayı yazın: Eksik adet'],
])('%j may be sent, or lacks something: "%s"', (draft, problem) => {
  expect(problemOf({ ...NO_DRAFT, ...draft }).slice(0, problem.length || undefined)).toBe(problem);
});

test.each([
  ['1,5', 1.5, 'adet'],
  ['1.200', 1200, 'adet'],
  ['', null, ''],
  ['0', 0, ''],
])('"%s" missing pieces are %s %s', (typed, qty, unit) => {
  const draft: Draft = {
    ...NO_DRAFT,
    check: 'defect',
    cat: 'missing',
    qty: typed,
    pr: 'S-4',
    prNew: true,
    body: 'x'.repeat(200),
  };
  const address = { pid: 7, kind: 'pos', id: '1', base: '' };
  const { ops } = writeOf({ ...address, data: part({}) }, { ...draft, photos: [photo] });
  const [, defect, purchase] = ops;
  expect(defect?.body).toMatchObject({ qty, pr_ref: '' });
  expect(purchase).toMatchObject({ body: { qty, unit }, use: [['source_ref', 1, 'source_ref']] });
  expect(purchase?.body?.title).toHaveLength(190);
});

test.each([
  ['gecmis', 'site', '', 'gecmis'],
  ['kalite', 'site', 'ok', 'kalite'],
  ['kalite', 'site', '', 'santiye'],
  ['imalat', 'general', '', 'genel'],
] as const)('from the tab %s a note on %s with the result "%s" shows on %s', (tab, area, check, shown) => {
  expect(tabShowing({ ...NO_DRAFT, area, check }, tab)).toBe(shown);
});
