import { setLang } from '@/core/texts';
import { values } from '@/platform/__mocks__/keyValue';
import type { ShippingState, WorkUnit } from '@/steel/workRecords';
import { workBanner } from './banner';
import { withSaves, workChanges, workRestoreBatch } from './changes';
import { clearLotSelection, getLotSelection, setLotSelection } from './lotSelection';
import { awayN, workAreaPct, workDoneN, workPct, workShipKey } from './model';
import { rememberWorkQuick, workPercent, workQuick, workSheetLanguage } from './prefs';
import type { WorkDoneData } from './records';
import { inListOrder, NO_FILTER, type WorkFilter, workRows, workVisibleGroups } from './rows';

const DAY = '2030-05-06';

const unit = (fields: Partial<WorkUnit> = {}): WorkUnit => ({
  key: 'p:1',
  kind: 'pos',
  id: '1',
  no: 'B-1',
  n: 4,
  off: [],
  pct: {},
  up: {},
  shop: [],
  ship: [],
  ...fields,
});

const data = (fields: Partial<WorkDoneData> = {}): WorkDoneData => ({
  area: 'shop',
  areas: ['shop'],
  today: DAY,
  floor: DAY,
  cols: [
    { key: 'cut', name: 'Cutting', w: 1 },
    { key: 'weld', name: 'Welding', w: 3 },
  ],
  lock: [],
  chk: ['weld'],
  can: { write: true },
  stages: [],
  types: {},
  summary: { types: [], parts: 0 },
  units: [unit()],
  ...fields,
});

const at = (st: ShippingState, no = '') => ({ st, no });

beforeEach(() => setLang('de'));

test.each<[string, Partial<WorkUnit>, Partial<WorkDoneData>, { sk?: string; ks?: number[]; v: number }, unknown]>([
  [
    'one piece of a part with a list',
    { pct: { cut: 25 }, up: { cut: [100, 0, 0, 0] } },
    {},
    { ks: [2], v: 50 },
    [37.5, [100, 50, 0, 0]],
  ],
  ['one piece of a part without', {}, {}, { ks: [2], v: 50 }, [12.5, [0, 50, 0, 0]]],
  [
    'a list that no longer makes up the value',
    { pct: { cut: 60 }, up: { cut: [100, 0, 0, 0] } },
    {},
    { ks: [1], v: 100 },
    [70, [100, 60, 60, 60]],
  ],
  ['all pieces alike', {}, {}, { v: 50 }, [50, undefined]],
  ['a finished check', {}, {}, { sk: 'weld', v: 100 }, [100, null]],
  ['a list that ends', { pct: { cut: 25 }, up: { cut: [100, 0, 0, 0] } }, {}, { v: 100 }, [100, [100, 100, 100, 100]]],
  ['the value it has', { pct: { cut: 50 } }, {}, { v: 50 }, undefined],
  ['more than everything', {}, {}, { v: 101 }, undefined],
  ['no number', {}, {}, { v: Number.NaN }, undefined],
  ['a step of another area', {}, {}, { sk: 'erect', v: 50 }, undefined],
  ['a step it does not have', { off: ['cut'] }, {}, { v: 50 }, undefined],
  ['a locked step', {}, { lock: ['cut'] }, { v: 50 }, undefined],
  ['a cancelled part', { cancelled: 'Rev. B' }, {}, { v: 50 }, undefined],
  ['a reader', {}, { can: {} }, { v: 50 }, undefined],
  [
    'pieces on their way',
    { has_shop: true, ship: [at('pk'), at('site'), at('yolda'), at('plan')] },
    { area: 'site' },
    { v: 100 },
    [50, [0, 100, 0, 100]],
  ],
  ['a part in the workshop', { n: 1, has_shop: true, shop: [{ p: 90 }] }, { area: 'site' }, { v: 100 }, undefined],
  ['a part of many pieces', { n: 400, many: true }, {}, { ks: [2], v: 50 }, [50, undefined]],
])('a change of %s', (_, part, all, change, expected) => {
  const shown = data({ ...all, units: [unit(part)] });
  const [save] = workChanges(shown, [{ key: 'p:1', sk: 'cut', ...change }], DAY);
  expect(save && [save.item.pct, save.pieces?.pcts]).toEqual(expected);
  if (!save) return;
  expect(save.item).toMatchObject({
    base_pct: workPct(unit(part), save.undo.sk),
    done_at: save.item.pct >= 100 ? DAY : null,
  });
  const after = withSaves(shown, [save]);
  const [back] = workRestoreBatch(after, [save.undo], DAY);
  const restored = withSaves(after, back ? [back] : []).units[0] as WorkUnit;
  for (const piece of [0, 1, 2, 3, 4]) expect(workPct(restored, 'cut', piece)).toBe(workPct(unit(part), 'cut', piece));
});

test('nineteen finished pieces and one at 99 % are finished on screen', () => {
  const part = unit({ n: 20, pct: { cut: 99.95 }, up: { cut: [...Array(19).fill(100), 99] } });
  expect([workPct(part, 'cut') >= 99.95, workDoneN(part, 'cut')]).toEqual([true, 19]);
});

test.each<[Partial<WorkFilter>, string[]]>([
  [{}, ['B12', 'B120a', 'T1', 'X']],
  [{ q: ' b 12 ' }, ['B12', 'B120a']],
  [{ q: 'träger b12' }, ['X']],
  [{ q: 'heb' }, ['T1']],
  [{ q: 'ipe' }, ['X']],
  [{ q: 'ASIK' }, ['T1']],
  [{ zone: 'Nord' }, ['T1']],
  [{ pack: 'L-3' }, ['B12']],
  [{ quick: 'half' }, ['B120a']],
  [{ quick: 'open' }, ['B120a', 'T1', 'X']],
  [{ quick: 'done' }, ['B12']],
])('the filter %j finds %j', (filter, found) => {
  setLang('tr');
  const units = [
    unit({ no: 'B12', pct: { cut: 100, weld: 100 }, ship: [at('site', 'L-3')] }),
    unit({ no: 'B120a', pct: { cut: 50 } }),
    unit({ no: 'T1', name: 'Aşık', prof: 'HEB 200', zone: 'Süd, Nord' }),
    unit({ no: 'X', name: 'Träger B12', prof: 'IPE 200' }),
    unit({ no: 'B12-nothing to do', off: ['cut', 'weld'] }),
  ];
  expect(workRows(data({ units }), { ...NO_FILTER, ...filter }).map(({ no }) => no)).toEqual(found);
});

test('without stages parts stand by assembly and number, those without one at the end', () => {
  const units = [
    ['1', ''],
    ['10', 'A2'],
    ['9', 'A2'],
    ['3', 'A10'],
  ].map(([no, asm]) => unit({ no, asm }));
  expect(inListOrder(data({ units })).units.map(({ no }) => no)).toEqual(['9', '10', '3', '1']);
});

const finished = { cut: 100, weld: 100 };

test.each<[string, Partial<WorkUnit>, Partial<WorkDoneData>, unknown]>([
  ['unfinished in the shop', { has_shop: true, pct: { cut: 100 } }, {}, undefined],
  [
    'finished in the shop',
    { has_shop: true, pct: finished, ship: [at('plan')] },
    {},
    ['hg.shop_done', 'plan 1, ready 3'],
  ],
  [
    'on its way',
    { has_shop: true, n: 2, ship: [at('yolda'), at('pk')] },
    { area: 'site' },
    ['hg.in_ship', 'yolda 1, pk 1'],
  ],
  [
    'still being made',
    { has_shop: true, n: 2, shop: [{ p: 10 }, { p: 0 }] },
    { area: 'site' },
    ['hg.in_fab', 'shop 2'],
  ],
  ['partly on site', { has_shop: true, n: 2, ship: [at('yolda'), at('site')] }, { area: 'site' }, undefined],
  ['cancelled', { has_shop: true, pct: finished, cancelled: 'Rev. B' }, {}, undefined],
])('what stands in place of the steps of a part %s', (_, part, all, expected) => {
  const banner = workBanner(data(all), unit(part));
  const places = [...(banner?.places ?? [])].map(([place, { n }]) => `${place} ${n}`).join(', ');
  expect(banner ? [banner.title, places] : undefined).toEqual(expected);
});

test('small rules', () => {
  expect(workAreaPct(data(), unit({ pct: { cut: 100 } }))).toBe(25);
  expect(workAreaPct(data(), unit({ off: ['cut', 'weld'] }))).toBeNull();
  expect(['g:17', 'p:17'].map(workShipKey)).toEqual(['group:17', 'pos:17']);
  expect([99.96, 99.94, null, 'x'].map(value => workPercent(value))).toEqual(['100 %', '99,9 %', '0 %', '0 %']);
  expect(workPercent(12.5, true)).toBe('13 %');
});

test('a stage with one part that is nearly there is not finished', () => {
  const stage = (last: number) => {
    const units = [...Array<number>(99).fill(100), last].map(pct => unit({ stage: '1', pct: { cut: pct, weld: pct } }));
    return workVisibleGroups(data(), [...units, unit({ stage: '1', cancelled: 'Rev. B' })])[0]?.isDone;
  };
  expect([stage(98), stage(100)]).toEqual([false, true]);
});

test('what the phone remembers', async () => {
  await rememberWorkQuick('open');
  expect(workQuick()).toBe('open');
  for (const broken of ['{"quick":"all"}', 'null', '{']) {
    values.set('hg_work_f', broken);
    expect(workQuick()).toBe('');
  }
  values.set('tavik_hgs_lang', 'fr');
  expect(workSheetLanguage('en')).toBe('en');
});

test('a selection is handed over once, to its own project', () => {
  setLotSelection(7, ['pos:1', 'group:2', 'pos:1']);
  expect(getLotSelection(8)).toBeNull();
  clearLotSelection(8);
  expect(getLotSelection(7)).toEqual({ pid: 7, parts: ['pos:1', 'group:2'], area: 'site' });
  clearLotSelection(7);
  expect(getLotSelection(7)).toBeNull();
});

test.each<[what: string, fields: Partial<WorkUnit>, away: number]>([
  ['two of four', { ship: [at('site'), at('yolda'), at('pk'), at('site')] }, 2],
  ['a crate that is followed as a whole', { n: 40, many: true, ship: [at('yolda')] }, 40],
  ['none that the workshop has no part in', { has_shop: false, ship: [at('yolda')] }, 0],
])('pieces that the site has to wait for: %s', (_what, fields, away) => {
  expect(awayN(unit({ has_shop: true, ...fields }))).toBe(away);
});
