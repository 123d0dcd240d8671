import { setLang } from '@/core/texts';
import type { InspectionItem } from '../records';
import { answerChange, counts, restOk, resultItems, type WorkItem } from './items';
import { checkValues, conditionsOf, isWithin, numIn } from './measured';
import { listCode } from './tables';
import { whenStamp } from './when';

const item = (values: Partial<WorkItem>): WorkItem => ({ text: 'Naht', photos: [], ...values });

beforeEach(() => setLang('de'));

test.each([
  ['12,5', 12.5],
  [' 12.5 ', 12.5],
  ['0', 0],
  ['12,5,', null],
  ['', null],
  ['k. A.', null],
])('a measured value typed as "%s" is %p', (typed, value) => expect(numIn(typed)).toBe(value));

test.each([
  [{ min: 10, max: 12.5 }, 12.5, true],
  [{ min: 10, max: 12.5 }, 12.501, false],
  [{ min: '10', max: null }, 10, true],
  [{ min: '10', max: null }, 9.999, false],
  [{ max: 80 }, -400, true],
  [{}, 5, null],
  [{ min: 10 }, null, null],
])('the limits %p find %p to be %p', (limits, value, isOk) => expect(isWithin(limits, value)).toBe(isOk));

test('the rest conforms, but for what still needs its value', () => {
  const items = [item({ ok: false }), item({ meas: true }), item({})];
  expect([restOk(items), restOk(items, true)].map(Object.keys)).toEqual([['1', '2'], ['2']]);
});

test('a value that is no number is not sent', () => {
  expect(() => checkValues([item({ meas: true, value: '12.5,' })])).toThrow('Naht');
  expect(() => checkValues([item({ meas: true, value: null }), item({ meas: true, value: '12.5' })])).not.toThrow();
});

test.each([
  [{ temp: '20', rh: '50' }, '9.3'],
  [{ temp: '20,5', rh: '65' }, '13.7'],
  [{ temp: '20', rh: '100' }, '20.0'],
  [{ temp: '20', rh: '0' }, undefined],
  [{ temp: 'warm', rh: '50' }, undefined],
  [{ temp: '20', rh: '50', dew: ' 9,1 ' }, '9,1'],
])('with %p the dew point is %s', (typed, dew) => expect(conditionsOf(typed).dew).toBe(dew));

test('conditions that nobody entered are not sent', () =>
  expect(conditionsOf({ instr: ' ', steel: ' 12 ', temp: null })).toEqual({ steel: '12' }));

test.each([
  ['2030-05-03', '', ''],
  ['2030-05-03', '14:07', ''],
  ['2030-05-03', '9:30', '2030-05-03 9:30'],
  ['2030-05-02', '', '2030-05-02 12:00'],
])('an inspection of %s at "%s" is sent as "%s"', (d, t, sent) =>
  expect(whenStamp({ d, t }, '2030-05-03', '14:07')).toBe(sent),
);

test('the checklist goes by what is audited, and where', () => {
  expect([listCode('hse', 'site'), listCode('workshop_audit', 'shop')]).toEqual(['isg_denetimi', 'atolye_denetimi']);
  expect([listCode('quality', 'site'), listCode('quality', 'warehouse')]).toEqual(['site', 'shop']);
});

test('an item counts once', () => {
  const items = [{ ok: true }, { ok: false }, { ok: false, na: true }, { ok: null }, {}].map(item);
  expect(counts(items)).toEqual({ ok: 1, nok: 1, na: 1, open: 2 });
});

test('a finding keeps what was entered to it while its answer changes', () => {
  const setting = { type: 'quality', hasProject: true, base: '2030-05-03' } as const;
  function answer(before: InspectionItem, ...answers: ('ok' | 'nok' | 'na' | null)[]) {
    const now = { ...before };
    for (const next of answers) Object.assign(now, answerChange(now, next, setting));
    return now;
  }
  expect(answer(item({}), 'nok')).toMatchObject({ ok: false, to: 'ncr', due_on: '2030-05-10' });
  const own = item({ to: '', due_on: '2030-06-01' });
  expect(answer(own, 'nok', null, 'nok')).toMatchObject({ ok: false, na: false, to: '', due_on: '2030-06-01' });
  expect(answer(own, 'nok', 'na')).toMatchObject({ ok: null, na: true });
});

test.each<[string, Partial<WorkItem>, boolean, object]>([
  ['one that fits', { ok: true, note: 'x', to: 'hse' }, true, { ok: true, na: false }],
  ['one that does not apply', { ok: false, na: true, note: 'x' }, true, { ok: null, na: true }],
  [
    'a finding',
    { ok: false, to: 'hse', owner_user_id: 7, due_on: '2030-05-10', hse: true },
    true,
    { ok: false, na: false, note: '', to: 'hse', hse: true, owner_user_id: 7, due_on: '2030-05-10' },
  ],
  [
    'a finding outside projects',
    { ok: false, to: 'ncr', due_on: '2030-05-10' },
    false,
    { ok: false, na: false, note: '', to: '' },
  ],
  ['one with photos', { photos: ['a1'], local: [{ uri: 'b' }] }, true, { ok: null, na: false }],
])('%s is sent with what belongs to it', (_, values, hasProject, sent) =>
  expect(resultItems([item(values)], hasProject)).toEqual([{ text: 'Naht', ...sent }]),
);
