import { readWorkbook } from '@/shared/files/readWorkbook';
import { buildBase } from '@/steel/model';
import type { PackUnit } from '@/steel/packing';
import type { SteelBaseReply } from '@/steel/records';
import { packDraft } from './draft';
import { typedItems } from './form';
import { packXlsx } from './packXlsx';
import { itemsToPack, matching, partsToPick, shopFinder } from './picking';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');

const reply: SteelBaseReply = {
  steps: [
    { step_key: 'cut', phase: 'imalat', is_active: 1 },
    { step_key: 'build', phase: 'saha', is_active: 1 },
  ],
  groups: [{ id: 'g', code: 'B-12', qty: 3, stage: 2 }],
  positions: [
    { id: 'a', group_id: 'g', pos_no: '1001', profile: 'HEA 200', qty: 2 },
    { id: 'b', group_id: 'g', pos_no: '1002', profile: 'IPE 300', qty: 0 },
    { id: 'c', pos_no: '1003', qty: 2.9999999, stage: '10' },
    { id: 'd', pos_no: '1004', qty: 1 },
  ],
  progress: { c: { cut: 99.4 }, d: { cut: 100 } },
  group_progress: { g: { cut: 99.5 } },
  packlists: [{ id: '1' }, { id: '2', kind: 'kaplama' }],
  packlist_items: {
    1: [
      { position_id: 'a', qty: '6' },
      { position_id: 'd', qty: 1 },
    ],
    2: [{ position_id: 'b', qty: 3 }],
  },
};
const base = buildBase(reply);

test.each([
  ['all', {}, ['B-12', '1003', '1004']],
  ['not packed yet', { isOpen: true }, ['B-12', '1003']],
  ['finished in the workshop', { isFinished: true }, ['B-12', '1004']],
  ['of a stage', { stage: '10' }, ['1003']],
  ['with a profile', { search: 'ipe3' }, ['B-12']],
])('the picker offers parts: %s', (_case, filter, labels) => {
  const all = { search: '', stage: '', isOpen: false, isFinished: false };
  const found = matching(partsToPick(base), { ...all, ...filter }, shopFinder(base));
  expect(found.map(({ unit }) => unit.label)).toEqual(labels);
});

test('a new list gets what no other shipment holds', () => {
  const items = [
    { position_id: 'b', qty: 3, note: '' },
    { position_id: 'c', qty: 3, note: '' },
  ];
  expect(itemsToPack(base, base.units)).toEqual({ items, skipped: 2 });
});

test('typed quantities stand over the stored ones, also over an item that a colleague took out', () => {
  const draft = packDraft(reply, { id: '1' });
  const typed = { a: '1,5', b: 'zwei', d: null };
  expect(typedItems(draft, typed).map(({ position_id, qty }) => [position_id, qty])).toEqual([
    ['a', 1.5],
    ['b', Number.NaN],
  ]);
  expect(typedItems({ ...draft, id: '' }, typed)).toHaveLength(1);
});

test('the spreadsheet of a list', async () => {
  const unit = { label: 'B-12', name: 'Bühne', profile: 'HEA 200', zone: 'Ost', stage: '2', count: 1.5 } as PackUnit;
  const list = { id: '1', no: 'Sevk 3/ş', status: 'sevk', ship_date: '2030-05-03' };
  const units = [
    { ...unit, kg: 120.26, maxLen: 6000 },
    { ...unit, kg: 1, maxLen: 0 },
  ];
  await packXlsx({ project: { name: 'Halle' } }, units, { kg: 121.26, maxLen: 6000 }, list);
  const [[uri, bytes] = []] = disk;
  expect(uri).toMatch(/\/packlist-Sevk_3_\.xlsx$/);
  const [sheet] = await readWorkbook(bytes as Uint8Array);
  expect(sheet).toMatchObject({ name: 'Packing List' });
  expect(sheet?.rows).toEqual([
    ['PACKING LIST'],
    ['Proje', 'Halle'],
    ['Paket No', 'Sevk 3/ş'],
    ['Açıklama', ''],
    ['Sevk Tarihi', '2030-05-03'],
    ['Araç', ''],
    ['Durum', 'Sevk edildi'],
    [],
    ['Montaj grubu / parça', 'Açıklama', 'Profil', 'Adet', 'En uzun (mm)', 'Toplam kg', 'Bölge', 'Aşama'],
    ['B-12', 'Bühne', 'HEA 200', 1.5, 6000, 120.3, 'Ost', '2'],
    ['B-12', 'Bühne', 'HEA 200', 1.5, null, 1, 'Ost', '2'],
    [],
    ['TOPLAM', '', '', '', '', 121.3],
    ['En uzun parça (mm)', 6000],
  ]);
});
