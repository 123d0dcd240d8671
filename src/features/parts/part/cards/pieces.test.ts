import { readWorkUnit, type WorkStepDetail } from '@/steel/workRecords';
import { partFacts } from '../facts';
import { type PartStep, readPart } from '../records';
import { areTracked, pieceFacts } from './pieces';

const TOPS: PartStep[] = [
  { key: 'weld', name: 'Schweißen', weight: '3' },
  { key: 'paint', name: 'Lackieren', weight: 1 },
];
const SUBS: PartStep[] = [
  { key: 'main', name: 'Hauptnähte', parent: 'weld', weight: 0 },
  { key: 'tack', name: 'Heften', parent: 'weld', weight: 0 },
];

type Case = [string, PartStep[], number | null, Partial<WorkStepDetail>[], number[], string | undefined];

test.each<Case>([
  ['nobody has told them apart', TOPS, 100, [{ key: 'weld' }], [30, 30], 'weld'],
  ['one is ahead', TOPS, 100, [{ key: 'weld', units: ['100', null] }, { key: 'paint' }], [75, 0], 'paint'],
  ['the part was changed as a whole since', TOPS, 100, [{ key: 'weld', pct: 40, units: [100, 0] }], [30, 30], 'weld'],
  ['a step that is not for this part', TOPS, 100, [{ key: 'weld', off: true, units: [100, 100] }], [30, 30], undefined],
  ['a step with sub-steps', [...TOPS, ...SUBS], null, [{ key: 'tack', units: [100, 50] }], [37.5, 18.75], undefined],
  ['no steps at all', [], 100, [], [0, 0], undefined],
])('%s', (_case, steps, cap, shop, totals, current) => {
  const part = readPart({ unit: {}, steps, pct: { weld: { pct: '40' } }, prog: { cap } });
  const facts = pieceFacts(part, partFacts(part), readWorkUnit({ n: '2', areas: { shop, site: null } }));
  expect(facts.numbers.map(facts.total)).toEqual(totals);
  expect(facts.current(1)?.key).toBe(current);
});

test.each([
  [99.4, false],
  [99.5, true],
])('under a cap of 90 %%, all steps at %d %%: finished %s', (pct, isDone) => {
  const part = readPart({ unit: {}, steps: TOPS, prog: { cap: 90 } });
  const shop = TOPS.map(({ key }) => ({ key, units: [pct, 0] }));
  const facts = pieceFacts(part, partFacts(part), readWorkUnit({ n: 2, areas: { shop } }));
  expect(facts.isDone(1)).toBe(isDone);
});

test('from 2 to 60 pieces are told apart', () => {
  expect([1, 2, '60', 61, null].map(areTracked)).toEqual([false, true, true, false, false]);
});
