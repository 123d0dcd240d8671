import { loadWebDict, wt } from '@/core/server/webDict';
import { writeBytes } from '@/platform/__mocks__/files';
import { standinInTest } from '../../../../standin/inTests';
import { HALL } from '../../../../standin/sample/projects';
import type { PurchaseBoot } from '../records';
import { createRequests } from './create';
import { emptyLine, firstDraft, type RequestDraft, requestBody, requestFault, withBom, withRent } from './request';
import { uploadAll, withFiles } from './requestFiles';

const TODAY = '2027-01-15';
const boot = { today: TODAY, units: ['Stk'], me: { id: 1, name: 'Okan' } } as unknown as PurchaseBoot;
const line = (what: string, qty = '') => ({ ...emptyLine(), what, qty });
const BOLTS = { ...firstDraft({ title: 'Schrauben M16' }, boot), need: '2027-02-01' };
const CRANE = { rent: true, rent_from: '2027-02-01', rent_to: '2027-02-05', need: '' };

const RANGE = 'Tarihi kontrol edin: en fazla iki yıl geri ya da ileri.';

let server: ReturnType<typeof standinInTest>;

beforeEach(async () => {
  server = standinInTest();
  await server.signIn('okan');
  await loadWebDict(['p5.', 'late.']);
});

test.each<[name: string, change: Partial<RequestDraft>, message: string]>([
  ['a purchase', {}, ''],
  ['a rental needs no other date', CRANE, ''],
  ['nothing named', { lines: [line(' ', '5')] }, 'En az bir satırda ne gerektiğini yazın.'],
  ['50 lines, and one without a name', { lines: [...Array(50).fill(line('Blech')), line('', '3')] }, ''],
  ['51 lines', { lines: Array(51).fill(line('Blech')) }, 'En fazla 50 satır.'],
  [
    'a quantity in words',
    { lines: [line('Blech', '1.500,5'), line('Rohr', 'zwei')] },
    'Miktarı kontrol edin: Rohr: zwei',
  ],
  ['a rental without an end', { ...CRANE, rent_to: '' }, 'Kiranın başlangıcını ve bitişini seçin.'],
  [
    'a rental that ends first',
    { ...CRANE, rent_to: '2027-01-31' },
    'Kira bitişi başlangıcından önce. Tarihleri düzeltin.',
  ],
  ['no date', { need: '' }, 'Ne zaman gerektiğini seçin.'],
  ['two years ahead', { need: '2029-01-15' }, ''],
  ['a day more', { need: '2029-01-16' }, RANGE],
  ['a rental long ago', { ...CRANE, rent_from: '2025-01-14' }, RANGE],
  ['asked for tomorrow', { req_on: '2027-01-16' }, 'ileri bir gün olamaz.'],
  ['an address without one', { dest: 'other', dest_text: ' ' }, 'Adresi yazın.'],
])('%s', (_name, change, message) => {
  const fault = requestFault({ ...BOLTS, ...change }, TODAY);
  expect(fault ? wt(...fault) : '').toBe(message);
});

test('a link fills the form, but for what it gets wrong', () => {
  const given = { title: 'Tır', kg: '1.200', rev: 'B', need: '2027-02-30', dest: 'moon' };
  const draft = firstDraft(given, boot);
  expect(draft).toMatchObject({ need: '', dest: 'shop', note: 'Revizyon nedeniyle gerekli.' });
  expect(draft.lines).toEqual([{ what: 'Tır', spec: '1.200 kg', qty: '', unit: 'Stk' }]);
  expect([withRent(draft, true).dest, withRent({ ...draft, isDestChosen: true }, true).dest]).toEqual(['site', 'shop']);
});

test('steel of the project takes the place of empty lines', () => {
  const steel = { profile: 'HEA 200', grade: null, pcs: 4, m: 24.06, kg: 1015.2 };
  expect(withBom([line(''), line('', '5')], [steel])).toEqual([
    line('', '5'),
    { what: 'HEA 200', spec: '—, 4 adet, 24,1 m', qty: '1016', unit: 'kg' },
  ]);
  expect(withBom([], [{ ...steel, kg: 0 }])).toMatchObject([{ what: 'HEA 200', qty: '' }]);
});

const LIMIT = 15_728_640;
const file = (name: string, more = {}) => ({ uri: name, name, ...more });

test.each([
  ['the same file once', [file('a.pdf'), file('b.pdf'), file('b.pdf')], 2],
  ['photos without a telling name', [{ uri: 'x', mimeType: 'image/avif' }, file('scan.HEIC')], 3],
  ['ten files', Array.from({ length: 9 }, (_, i) => file(`${i}.csv`)), 10],
  ['eleven files', Array.from({ length: 10 }, (_, i) => file(`${i}.csv`)), 'En fazla 10 dosya seçebilirsiniz.'],
  ['the largest file', [file('b.zip', { size: LIMIT })], 2],
  ['a larger one', [file('b.zip', { size: LIMIT + 1 })], /b\.zip/],
  ['a drawing that nobody opens', [file('plan.dwg')], /plan\.dwg/],
])('%s', (_name, picked, outcome) => {
  const added = () => withFiles([file('a.pdf')], picked);
  if (typeof outcome === 'number') expect(added()).toHaveLength(outcome);
  else expect(added).toThrow(outcome);
});

test('after a lost connection only the missing files go up, and what looks the same is made only when asked for', async () => {
  const place = { pid: HALL };
  const files = [file('a.pdf'), file('b.pdf')];
  for (const { uri } of files) await writeBytes(uri, new Uint8Array(2));
  const uploaded = new Map<string, string>();
  let asked = 0;
  const untilSecond = () => {
    server.isOffline = ++asked > 1;
    return true;
  };
  await expect(uploadAll(place, files, uploaded, untilSecond)).rejects.toThrow();
  server.isOffline = false;
  const ids = (await uploadAll(place, files, uploaded, () => true)) ?? [];
  expect(server.received.filter(({ path }) => path.includes('a=upload'))).toHaveLength(2);

  const today = new Date().toISOString().slice(0, 10);
  const draft = { ...BOLTS, lines: [line('Özel cıvata', '1.500'), line(' ', '2')], req_on: today, need: today };
  const body = requestBody(draft, today, ids);
  expect(body).toMatchObject({ lines: [line('Özel cıvata', '1.500')], req_on: '', for: 0, files: ids });
  expect(await createRequests(place, body)).toEqual({ created: [{ id: expect.any(Number), no: expect.any(String) }] });
  expect(await createRequests(place, body)).toMatchObject({ similar: [{ title: 'Özel cıvata' }] });
  expect(await createRequests(place, { ...body, dup_ok: 1 })).toMatchObject({ created: [{}] });
});
