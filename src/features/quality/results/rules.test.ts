import { answered, NO_RESULT } from '../field/inspect/resultForm';
import { type WorkItem, withAnswers } from '../model/items';
import { allOk, areaItems, firstForm, openOk, partItems, performedAt, valueTyped } from './rules';

const item = (values: Partial<WorkItem>): WorkItem => ({ text: 'Naht', photos: [], ...values });
const LIMITED = { meas: true, max: 8 };

test.each<[string, Partial<WorkItem>, string, object]>([
  ['within its limits fits', { ...LIMITED, ok: false }, '8,0', { value: '8.0', ok: true }],
  ['beyond them does not', { ...LIMITED, ok: true }, '8,1', { value: '8.1', ok: false }],
  ['taken out leaves the answer', { ...LIMITED, ok: false }, '', { value: null }],
  ['without limits leaves it too', { meas: true }, '4', { value: '4' }],
])('a value %s', (_, values, typed, change) => expect(valueTyped(item(values), typed)).toEqual(change));

test('all of a part is found in order but for what was measured; of a place, what is not answered yet', () => {
  const items = [item({ ok: false }), item({ ...LIMITED, value: '9', ok: false }), item({ na: true }), item({})];
  expect(Object.keys(allOk(items))).toEqual(['0', '3']);
  expect(Object.keys(openOk(items))).toEqual(['3']);
});

test('a measured value fails the part unless the inspector has decided', () => {
  const items = [item(LIMITED)];
  const change = { 0: valueTyped(item(LIMITED), '9') };
  expect(answered(NO_RESULT, items, change).result).toBe('failed');
  expect(answered({ ...NO_RESULT, result: 'passed', chosenBy: 'user' }, items, change).result).toBeUndefined();
});

test('items are sent without their photos, findings of a place always with a date', () => {
  const items = withAnswers([item({ ...LIMITED, photos: ['a1'] }), item({})], { 0: { value: '7.5', ok: true } });
  expect(partItems(items)).toEqual([{ text: 'Naht', ...LIMITED, value: 7.5, ok: true }, { text: 'Naht' }]);
  const findings = [item({ ok: false, to: 'ncr' }), item({ ok: false, to: '', due_on: '2030-06-01' })];
  expect(areaItems(findings, false, '2030-05-03')).toEqual([
    { text: 'Naht', ok: false, to: '', due_on: '2030-05-10' },
    { text: 'Naht', ok: false, to: '', due_on: '2030-06-01' },
  ]);
});

test('a time is one', () => {
  expect(performedAt({ d: '2030-05-02', t: '09:30' }, '2030-05-03')).toBe('2030-05-02 09:30');
  expect(() => performedAt({ d: '2030-05-02', t: '25:70' }, '2030-05-03')).toThrow();
});

test('the next inspection begins with the conditions of the last, but for the dew point', () => {
  const meas_draft = { instr: 'Elcometer', temp: '20', rh: '50', dew: '9.3' };
  expect(firstForm({ meas_draft }, {}).meas).toEqual({ instr: 'Elcometer', temp: '20', rh: '50', dew: '' });
  // Measured for this one, it stays; worked out, it follows.
  expect(firstForm({ meas_draft }, { meas: { dew: '8' } }).meas.dew).toBe('8');
  expect(firstForm({}, { meas: meas_draft }).meas.dew).toBeUndefined();
});
