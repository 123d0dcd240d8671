import type { OfflineItem } from '@/core/offline/records';
import type { PackRights } from '@/steel/packRights';
import type { PackListState } from '../records';
import { stepsFor } from './steps';
import { knownList, shippingOp } from './waiting';

const list = (kind: string, status: string) => ({ id: '7', kind, status });
const step = (kind: string, status: string, can: PackRights) =>
  stepsFor(knownList(list(kind, status), undefined, []), can, true);

test.each<[kind: string, status: string, can: PackRights, Partial<ReturnType<typeof stepsFor>>]>([
  ['sevkiyat', 'hazirlik', { pack: true }, { canLoad: true, next: 'yuklendi', canReceive: false, canSet: false }],
  ['', 'yuklendi', { pack: true, receive: true }, { canLoad: true, next: 'sevk', canReceive: false }],
  ['sevkiyat', 'sevk', { pack: true, receive: true }, { canLoad: false, next: undefined, canReceive: true }],
  ['sevkiyat', 'hazirlik', { receive: true }, { canLoad: false, next: undefined, canReceive: true }],
  [
    'sevkiyat',
    'hazirlik',
    { pack: true, receive: true, any: true },
    { canSet: true, next: undefined, canReceive: true },
  ],
  ['sevkiyat', 'teslim', { pack: true, receive: true, any: true }, { canSet: true, canReceive: false }],
  ['kaplama', 'gonderildi', { pack: true, receive: true }, { canLoad: false, next: undefined, canReceive: true }],
  ['kaplama', 'geldi', { receive: true }, { canReceive: false }],
  ['sevkiyat', 'unterwegs', { pack: true }, { next: undefined, canLoad: false }],
])('a list "%s" in "%s" for %j', (kind, status, can, expected) => {
  expect(step(kind, status, can)).toMatchObject(expected);
});

test('what waits on the phone counts, in its order, for its own list', () => {
  const write = (action: Parameters<typeof shippingOp>[1], body: object) =>
    ({ ops: [shippingOp(7, action, { id: '7', ...body })] }) as OfflineItem;
  const state = { id: '7', units: ['a', 'b', 'c'].map(key => ({ key, loaded: key === 'a' })) } as PackListState;
  const waiting = [
    write('pack_load', { key: 'a', on: 0 }),
    write('pack_load', { key: 'b', on: 0 }),
    write('pack_load', { key: 'b', on: 1 }),
    write('pack_load', { id: '8', key: 'c', on: 1 }),
    write('ship_status', { status: 'yuklendi' }),
    write('ship_status', { status: 'sevk' }),
    write('ship_receive', {}),
  ];
  const known = knownList(list('', 'hazirlik'), state, waiting);
  expect(known).toMatchObject({ status: 'sevk', isMoving: true, isReceiving: true });
  expect([...known.loaded]).toEqual(['b']);
  expect(knownList(list('', 'teslim'), { ...state, received_at: '2030-05-03 14:07' }, waiting).isReceiving).toBe(false);
});
