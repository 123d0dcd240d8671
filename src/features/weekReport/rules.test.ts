import { type Drafts, withoutSent } from './drafts';
import type { ProgressReportData } from './records';
import { offeredSections, REPORT_SECTION_DEFAULTS, storedSections } from './sections';
import { recipientsOf, reportPage, shownTexts, textSaves } from './shown';

const HERE = '2030-7 ext';
const week = { yr: 2030, kw: 7 };

const stored: Pick<ProgressReportData, 'texts' | 'auto_sum'> = {
  texts: { sum: { de: 'Riegel montiert' }, next: {}, phx: ['a'], stale: {} },
  auto_sum: { de: 'KW 7: 61 %', tr: '7. hafta: %61' },
};
/** As the server sends empty maps. */
const nothing = { texts: { sum: [], next: [], phx: [], stale: [] }, auto_sum: [] } as unknown as typeof stored;

test.each<[string, typeof stored, Drafts, 'de' | 'tr', object]>([
  ['what is stored', stored, {}, 'de', { sum: 'Riegel montiert', next: '', phx: ['a'] }],
  ['what the server wrote itself', stored, {}, 'tr', { sum: '7. hafta: %61' }],
  ['nothing', nothing, {}, 'tr', { sum: '', next: '', phx: [] }],
  ['what is typed', stored, { [`sum ${HERE} de`]: 'Neu', [`phx ${HERE}`]: [] }, 'de', { sum: 'Neu', phx: [] }],
  ['an emptied field', stored, { [`sum ${HERE} de`]: '' }, 'de', { sum: '' }],
  [
    'not what is typed elsewhere',
    stored,
    { 'sum 2030-7 int de': 'x', 'sum 2030-17 ext de': 'y' },
    'de',
    { phx: ['a'] },
  ],
])('the report shows %s', (_case, D, drafts, lang, shown) => {
  expect(shownTexts(D, drafts, HERE, lang)).toMatchObject(shown);
});

test('every language that was typed in is saved, and an automatic summary stays automatic', () => {
  const drafts: Drafts = {
    [`next ${HERE} tr`]: 'Vinç',
    [`sum ${HERE} en`]: 'Beams',
    [`phx ${HERE}`]: ['b'],
    'sum 2030-6 ext tr': 'geçen hafta',
  };
  const saves = textSaves(stored, drafts, week, 'ext', 'de');
  expect(saves.map(({ body }) => body)).toEqual([
    { ...week, lang: 'de', sum: 'Riegel montiert', next: '', phx: ['b'] },
    { ...week, lang: 'tr', sum: '', next: 'Vinç', phx: ['b'] },
    { ...week, lang: 'en', sum: 'Beams', next: '', phx: ['b'] },
  ]);
  const left = saves.reduce<Drafts>((rest, { sent }) => withoutSent(rest, sent), {
    ...drafts,
    [`sum ${HERE} en`]: 'Beams and',
  });
  expect(left).toEqual({ 'sum 2030-6 ext tr': 'geçen hafta', [`sum ${HERE} en`]: 'Beams and' });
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
] as const)('sections that a report %s lacks', (_case, D, kind, missing) => {
  const offered = offeredSections(D as ProgressReportData, kind);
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
  const printed = { pid: 7, week, kind: 'ext', lang: 'tr' } as const;
  expect(reportPage({ ...printed, secs: ['foto', 'sum'] }, 'pdf', ['a@b.example'])).toBe(
    '/ilerleme_raporu.php?pid=7&kw=7&yr=2030&mode=ext&lang=tr&secs=foto,sum#pdf',
  );
  expect(reportPage({ ...printed, secs: [] }, 'sendnow', ['a@b.example', 'c+d@e.example'])).toBe(
    '/ilerleme_raporu.php?pid=7&kw=7&yr=2030&mode=ext&lang=tr&secs=&to=a%40b.example%2Cc%2Bd%40e.example#sendnow',
  );
});
