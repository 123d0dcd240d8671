import { setLang } from '@/core/texts';
import type { TrackingUnit } from '@/steel/units';
import { type Around, type Filter, listed, NO_FILTER, placeOptions, stageOptions } from './filter';

beforeAll(() => setLang('tr'));

const unitOf = (change: Partial<TrackingUnit>) =>
  ({ key: 'pos:p1', hay: 'b12heb200', stage: '', ph: {}, pstart: '', pend: '', ...change }) as TrackingUnit;
const phases = (imalat: number | null, saha: number | null) => ({ ph: { imalat, saha, kaplama: null } });

const today = '2030-05-07';
const around: Around = {
  open: { 'pos:p1': { ncr: [] }, 'pos:p2': { ncr: ['N-1'] } },
  places: { 'pos:p1': { pk: 2 } },
  today,
};

test.each<[string, Partial<TrackingUnit>, Partial<Filter>, boolean]>([
  ['blanks and capitals in a search', {}, { text: 'HEB 2 00' }, true],
  ['another text', {}, { text: 'ipe' }, false],
  ['without a stage', {}, { stage: null }, true],
  ['with one, when none is wanted', { stage: '2' }, { stage: null }, false],
  ['with one of all', { stage: '2' }, { stage: '' }, true],
  ['in a package', {}, { place: 'pk' }, true],
  ['not on site', {}, { place: 'site' }, false],
  ['begins today, no end', { pstart: today }, { quick: 'today' }, true],
  ['ended yesterday', { pstart: '2030-05-01', pend: '2030-05-06' }, { quick: 'today' }, false],
  ['planned, but done', { pstart: today, done: true }, { quick: 'today' }, false],
  ['not planned', {}, { quick: 'today' }, false],
  ['made, hardly begun on site', phases(99.5, 0.5), { quick: 'ship' }, true],
  ['made, nothing to do on site', phases(100, null), { quick: 'ship' }, true],
  ['begun on site', phases(99.5, 0.6), { quick: 'ship' }, false],
  ['nothing to make', phases(null, 0), { quick: 'ship' }, false],
  ['late', { late: true }, { quick: 'late' }, true],
  ['on time', { late: false }, { quick: 'late' }, false],
  ['with a report', { key: 'pos:p2' }, { quick: 'ncr' }, true],
  ['without one', {}, { quick: 'ncr' }, false],
])('a part %s', (_case, unit, filter, isListed) => {
  expect(listed([unitOf(unit)], { ...NO_FILTER, ...filter }, around)).toHaveLength(isListed ? 1 : 0);
});

test('only stages and places with parts can be chosen', () => {
  const units = ['10', '', '2'].map((stage, i) => unitOf({ key: `pos:p${i}`, stage }));
  expect(stageOptions(units).map(([stage]) => stage)).toEqual(['', '2', '10', null]);
  expect(placeOptions(units, around.places)).toEqual([
    ['', 'Konum: hepsi'],
    ['pk', 'Pakette (1)'],
  ]);
});
