import type { TrackingUnit } from '@/steel/units';
import { inWeekOrder } from './inWeekOrder';
import { weekWindow } from './weekWindow';

const unitOf = (unit: Partial<TrackingUnit>) =>
  ({ pstart: '', pend: '', started: '', dates: {}, stage: '', ...unit }) as TrackingUnit;

/** A Tuesday. */
const TODAY = '2030-05-07';
const long = [unitOf({ pstart: '2030-01-02', pend: '2030-09-30' })];

test.each<[string, TrackingUnit[], string, string, boolean, boolean]>([
  ['no dates: this week and the next two', [unitOf({})], '', '2030-05-06', false, false],
  ['many weeks: this one comes third', long, '', '2030-04-22', true, true],
  ['too far back', long, '2029-12-03', '2029-12-31', false, true],
  ['too far on', long, '2030-11-04', '2030-09-16', true, false],
  ['only what was recorded', [unitOf({ started: '2030-04-01' })], '', '2030-04-22', true, false],
])('%s', (_case, units, wanted, start, hasEarlier, hasLater) => {
  expect(weekWindow(units, wanted, TODAY)).toEqual({ start, hasEarlier, hasLater });
});

test('stages in their order, and in each of them what is to do first', () => {
  const units = [
    { label: 'done', stage: '10', done: true, total: 100, pend: '2030-01-01' },
    { label: 'no end', stage: '10', total: 5 },
    { label: 'later', stage: '10', total: 5, pend: '2030-06-01' },
    { label: 'not begun', stage: '10', total: 0, pend: '2030-05-01' },
    { label: 'free', stage: '', total: 0 },
    { label: 'sooner', stage: '10', total: 5, pend: '2030-05-01' },
    { label: 'first', stage: '9', total: 0 },
  ].map(unitOf);
  const told = inWeekOrder(units).map(line => ('parts' in line ? `[${line.stage}]` : line.label));
  expect(told).toEqual(['[9]', 'first', '[10]', 'sooner', 'later', 'no end', 'not begun', 'done', '[]', 'free']);
});
