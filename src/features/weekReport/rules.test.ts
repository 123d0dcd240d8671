import type { ProgressReportData } from './records';
import { offeredSections, REPORT_SECTION_DEFAULTS, storedSections } from './sections';
import { recipientsOf, reportPage, storedTexts, textSaves, type WeekTexts } from './shown';

const stored: Pick<ProgressReportData, 'texts' | 'auto_sum'> = {
  texts: { sum: { de: 'Riegel montiert' }, next: { en: 'Jib' }, phx: ['a'], stale: { de: true } },
  auto_sum: { de: 'KW 7: 61 %', tr: '7. hafta: %61' },
};

test('without a stored summary the one that the server wrote itself is shown', () => {
  expect(storedTexts(stored)).toEqual({
    'sum de': 'Riegel montiert',
    'next de': '',
    'sum tr': '7. hafta: %61',
    'next tr': '',
    'sum en': '',
    'next en': 'Jib',
    phx: ['a'],
  });
});

test.each<[string, Partial<WeekTexts>, 'de' | 'tr', object[]]>([
  ['nothing', {}, 'tr', []],
  ['photos', { phx: [] }, 'tr', [{ lang: 'tr', phx: [] }]],
  ['an outlook', { 'next tr': 'Vinç' }, 'tr', [{ lang: 'tr', next: 'Vinç' }]],
  [
    'texts of two languages',
    { 'sum en': 'Beams', 'next de': '' },
    'tr',
    [
      { lang: 'de', next: '' },
      { lang: 'en', sum: 'Beams' },
    ],
  ],
  ['the automatic summary', { 'sum tr': '7. hafta: %61' }, 'tr', [{ lang: 'tr', sum: '' }]],
  ['an outdated summary that still holds', {}, 'de', [{ lang: 'de', sum: 'Riegel montiert' }]],
])('saved is only what was changed: %s', (_case, changes, lang, saves) => {
  expect(textSaves(changes, stored, lang)).toEqual(saves);
});

const withAll = { hrs: {}, dem: {}, ncr: [1], ncr_pick: [{}] } as unknown as ProgressReportData;
const bare = { hrs: null, dem: null, ncr: [], ncr_pick: [] } as unknown as ProgressReportData;

test.each([
  ['for the customer', withAll, 'ext', ['int']],
  ['for the customer, with little to show', bare, 'ext', ['hrs', 'dem', 'ncr', 'int']],
  ['for the customer, with NCRs to choose', { ...bare, ncr_pick: withAll.ncr_pick }, 'ext', ['hrs', 'dem', 'int']],
  ['of the company', withAll, 'int', ['hrs']],
  [
    'of the company, which has no choice of NCRs',
    { ...bare, ncr_pick: withAll.ncr_pick },
    'int',
    ['hrs', 'dem', 'ncr'],
  ],
] as const)('sections that a report %s lacks', (_case, report, kind, missing) => {
  const offered = offeredSections(report as ProgressReportData, kind);
  expect([...REPORT_SECTION_DEFAULTS.int, 'hrs'].filter(key => !offered.includes(key as 'hrs')).sort()).toEqual(
    [...missing].sort(),
  );
});

test.each([
  [null, {}],
  ['{"ext":', {}],
  ['null', {}],
  ['{"ext":[]}', { ext: [] }],
])('the stored choice %p', (text, choice) => {
  expect(storedSections(text)).toEqual(choice);
});

test('who gets the report without being a contact any more can be taken off the list', () => {
  const contacts = [
    { name: 'Wies', email: 'w@d.example' },
    { name: 'Empfang', email: '' },
  ];
  const auto = { on: true, day: 5, time: '16:00', to: ['old@d.example', 'w@d.example'], lang: '' } as const;
  const emails = recipientsOf({ customer: { contacts }, auto: { ...auto, to: [...auto.to] } }).map(each => each.email);
  expect(emails).toEqual(['w@d.example', 'old@d.example']);
  expect(recipientsOf({ customer: { contacts: [] } })).toEqual([]);
});

test('the printed page gets the sections in the order they were chosen, and recipients only to send at once', () => {
  const printed = { pid: 7, week: { yr: 2030, kw: 7 }, kind: 'ext', lang: 'tr' } as const;
  expect(reportPage({ ...printed, secs: ['foto', 'sum'] }, 'pdf', ['a@b.example'])).toBe(
    '/ilerleme_raporu.php?pid=7&kw=7&yr=2030&mode=ext&lang=tr&secs=foto,sum#pdf',
  );
  expect(reportPage({ ...printed, secs: [] }, 'sendnow', ['a@b.example', 'c+d@e.example'])).toBe(
    '/ilerleme_raporu.php?pid=7&kw=7&yr=2030&mode=ext&lang=tr&secs=&to=a%40b.example%2Cc%2Bd%40e.example#sendnow',
  );
});
