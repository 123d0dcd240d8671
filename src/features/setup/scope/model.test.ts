import {
  overruled,
  scopeMove,
  scopeNormalize,
  scopeNumber,
  scopeRemoveArea,
  scopeRemoveGroup,
  scopeRestoreArea,
  scopeSetShare,
  scopeShare,
  scopeStatus,
  scopeSuggest,
} from './model';
import type { ScopeArea, ScopeModel, ScopeStep } from './records';
import { scopeApplyTemplate } from './template';

const names = (text: string) => ({ tr: text, de: text, en: text });

const step = (key: string, area: string, w: number | string, more: Partial<ScopeStep> = {}): ScopeStep => ({
  key,
  ...names(key),
  area,
  group: `g${area}`,
  w,
  color: '',
  on: 1,
  kg: 1,
  subs: [],
  ...more,
});

/** "shop 60, site 30, a1 -10": the last one was taken out. */
function scope(areas: string, steps: ScopeStep[] = []): ScopeModel {
  const rows = areas.split(', ').map((text): ScopeArea => {
    const [key = '', share = ''] = text.split(' ');
    const on = share.startsWith('-') ? 0 : 1;
    return { key, ...names(key), phase: 'imalat', on, share: Number(share.replace('-', '')) };
  });
  const groups = rows.map(({ key }) => ({ key: `g${key}`, ...names(key), area: key }));
  return { areas: rows, groups, steps, weight_mode: 'kg', tpl_name: '' };
}

const shares = ({ areas }: ScopeModel) =>
  areas.map(({ key, on, share }) => `${key} ${on ? '' : '-'}${share}`).join(', ');

test.each([
  ['12,5', 12.5],
  ['12.5 %', 12.5],
  ['', 0],
  ['abc', 0],
  [null, 0],
])('%j reads as %d', (typed, expected) => expect(scopeNumber(typed)).toBe(expected));

test.each<[string, ScopeModel, string]>([
  ['the other of two gets the rest', scopeSetShare(scope('shop 60, site 40'), 'shop', '12,5'), 'shop 12,5, site 87.5'],
  ['never less than nothing', scopeSetShare(scope('shop 60, site 40'), 'shop', 150), 'shop 150, site 0'],
  ['of three only one', scopeSetShare(scope('shop 60, site 30, a 10'), 'a', 20), 'shop 60, site 30, a 20'],
  [
    'what is removed goes to the others',
    scopeRemoveArea(scope('shop 60, site 30, a 10'), 'a'),
    'shop 66.67, site 33.33, a -10',
  ],
  ['the last one has all', scopeRemoveArea(scope('shop 60, site 40'), 'site'), 'shop 100, site -40'],
  ['others without any', scopeRemoveArea(scope('shop 0, site 0, a 9'), 'a'), 'shop 50, site 50, a -9'],
  ['brought back to a full one', scopeRestoreArea(scope('shop 100, site -30'), 'site'), 'shop 70, site 30'],
  ['brought back with its share', scopeRestoreArea(scope('shop 60, site 30, a -10'), 'a'), 'shop 60, site 30, a 10'],
])('shares: %s', (_, model, expected) => expect(shares(model)).toBe(expected));

test.each<[string, ScopeModel, [boolean, boolean]]>([
  ['within the tolerance', scope('shop 60, site 40.04'), [false, false]],
  ['beyond it', scope('shop 60, site 40.06'), [true, false]],
  ['one area counts as all', scope('shop 30, site -70'), [false, false]],
  [
    'thirds',
    scope(
      'shop 100',
      ['a', 'b', 'c'].map(key => step(key, 'shop', '33,3')),
    ),
    [false, false],
  ],
  ['too little', scope('shop 100', [step('a', 'shop', 99.4)]), [false, true]],
  ['passive steps ask for nothing', scope('shop 100', [step('a', 'shop', 9, { on: 0 })]), [false, false]],
])('status: %s', (_, model, [shareBad, sumBad]) => expect(scopeStatus(model)).toMatchObject({ shareBad, sumBad }));

test('steps without a heading get one; only what is in use may be passive', () => {
  const loose = { group: '' };
  const steps = [
    step('a', 'x', 1, loose),
    step('b', 'x', 1, { ...loose, on: 0 }),
    step('c', 'x', 1, { group: 'pasif', on: 0 }),
  ];
  const model = scopeNormalize({ ...scope('shop 100'), steps }, { c: 2 });
  expect(model.steps.map(({ group }) => group)).toEqual(['gx', 'gx', '']);
  expect(model.groups.at(-1)).toMatchObject({ key: 'gx', tr: 'x işleri', de: 'Arbeiten x', en: 'x work' });
});

test('with its heading goes what nobody has used', () => {
  const model = scopeRemoveGroup(scope('shop 100', [step('a', 'shop', 50), step('b', 'shop', 50)]), 'gshop', { b: 2 });
  expect(model.steps).toEqual([expect.objectContaining({ key: 'b', on: 0, group: '' })]);
});

test('a template keeps what is in use, with its area, and leaves out what is not ours', () => {
  const sub = { key: 'a1', ...names('a1'), w: 100 };
  const current = scope('shop 70, boya 30', [step('a', 'shop', 100, { subs: [sub] }), step('b', 'boya', 100)]);
  const template = scope('shop 60, site 40', [step('a', 'shop', 100), step('m', 'site', 100)]);
  const model = scopeApplyTemplate(current, template, 'Halle', 'site', { a1: 3, b: 1 });
  expect(shares(model)).toBe('shop -60, site 100, boya -30');
  expect(scopeShare(model, 'site')).toBe(100);
  expect(model.steps.map(({ key, on, group }) => [key, on, group])).toEqual([
    ['a', 1, 'gshop'],
    ['m', 1, 'gsite'],
    ['b', 0, ''],
  ]);
  expect(model.steps[0]?.subs).toEqual([{ ...sub, on: 0 }]);
});

test('a first sub-step overrules the records of its step', () => {
  const subs = [{ key: 's', ...names('s'), w: 100 }];
  const now = scope('shop 100', [step('a', 'shop', 50), step('b', 'shop', 50, { subs })]);
  const model = { ...now, steps: now.steps.map(each => ({ ...each, subs })) };
  expect(overruled(model, now, { a: 4, b: 4 }).map(({ key }) => key)).toEqual(['a']);
  expect(overruled(model, now, {})).toEqual([]);
});

test('a row moves past those that are no neighbours', () => {
  const rows = ['a', 'x', 'b'].map(key => ({ key }));
  const keys = (by: 1 | -1) => scopeMove(rows, 'a', by, ({ key }) => key !== 'x').map(({ key }) => key);
  expect([keys(1), keys(-1)]).toEqual([
    ['b', 'x', 'a'],
    ['a', 'x', 'b'],
  ]);
});

test.each([
  ['KAYNAK', 'Schweißen'],
  ['Son  kat', 'Letzte schicht'],
  ['ISI kaynak', ''],
  ['', ''],
])('%j in German: %j', (turkish, expected) => {
  expect(scopeSuggest(turkish, 0, { kaynak: ['Schweißen', ''], son: ['letzte', ''], kat: ['schicht', ''] })).toBe(
    expected,
  );
});
