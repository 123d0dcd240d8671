import { firstChoice, pdfHref } from './pdfChoice';
import type { CloseOutData, SummaryCardData } from './records';
import { needsReason, withDetails } from './rules';

test('a condition without details has no brackets', () => {
  const checks = [
    { label: 'NCR', detail: '3 offen', ok: false },
    { label: 'Abnahme', ok: false },
  ];
  expect(withDetails(checks)).toBe('NCR (3 offen) · Abnahme');
});

test.each([
  ['all is done', [true], 0, false],
  ['something that must be is missing', [true, false], 0, true],
  ['something else is open', [true], 2, true],
  ['nobody knows what else is open', [true], undefined, true],
])('a completion needs a reason: %s', (_case, must, open_warn, expected) => {
  const conditions = must.map(ok => ({ label: 'Abnahme', ok }));
  expect(needsReason({ must: conditions, open_warn } as CloseOutData)).toBe(expected);
});

test.each([
  ['internal', { money: true }, { fin: true }, 'lang=tr&fin=1&cv=0'],
  ['for references', { money: true }, { fin: true, cv: '1' }, 'lang=tr&fin=0&cv=1'],
  ['without figures', { money: false, lang: 'de' }, { fin: true }, 'lang=de&fin=0&cv=0'],
] as const)('the PDF %s', (_case, card, choice, query) => {
  const summary = card as SummaryCardData;
  expect(pdfHref(7, summary, { ...firstChoice(summary), ...choice })).toBe(`/proje_ozeti.php?pid=7&pdf=1&${query}`);
});
