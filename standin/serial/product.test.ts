import { api } from '@/core/server/client';
import { standinInTest } from '../inTests';
import { shipments } from '../shipping/shipments';
import type { Series } from './records';
import { seriesWith } from './series';

let server: ReturnType<typeof standinInTest>;
let series: Series;
beforeEach(async () => {
  server = standinInTest('de');
  series = seriesWith(server.state, 31) as Series;
  await server.signIn('selin');
});

const product = () => series.products[0] as Series['products'][0];
/** Everything that is counted in the unit of the product. */
function counted() {
  const { id, stock, mat_cost, coat_cost, target_h, unit_kg } = product();
  const made = Object.values(series.made).map(day => day[id] ?? 0);
  const lines = series.requests.flatMap(({ lines }) => lines.filter(line => line.product_id === id));
  const closedMonth = Object.values(series.closed)[0]?.prices[id];
  const trucks = [...shipments(server.state, 7).loads.values()].flatMap(({ std }) => std.map(({ n }) => n));
  return { stock, mat_cost, coat_cost, target_h, unit_kg, made, lines: structuredClone(lines), closedMonth, trucks };
}

const only = ({ id, code, name, worktype }: Series['products'][0]) => ({ prod: id, code, name, worktype });
const count = (unit: string, figures = {}) =>
  api('/api/serial.php?a=product_save&id=31', { ...only(product()), unit, ...figures });

test('another unit converts all that is counted in it, and the way back too', async () => {
  const before = counted();
  await count('kg');
  const now = counted();
  expect(now).toMatchObject({ stock: 952, unit_kg: null, trucks: [24 * 6.8] });
  expect(now.mat_cost).toBeCloseTo(11.4 / 6.8);
  expect(now.target_h).toBeCloseTo(0.4 / 6.8);
  expect(now.made[0]).toBeCloseTo((before.made[0] ?? 0) * 6.8);
  expect(now.lines.find(({ got }) => got)).toMatchObject({ qty: 408, got: 394.4 });
  expect(now.closedMonth?.mat_cost).toBeCloseTo(10.9 / 6.8);
  await count('adet');
  expect(counted()).toEqual(before);
});

test('without a measure the unit stays, and prices that come along are those of the new one', async () => {
  const before = counted();
  await expect(count('m')).rejects.toThrow('umrechnen');
  expect(counted()).toEqual(before);
  await count('m', { per_piece: 1.1, mat_cost: 10 });
  expect(product()).toMatchObject({ unit: 'm', stock: 154, per_piece: 1.1, mat_cost: 10 });
  expect(product().coat_cost).toBeCloseTo(3.6 / 1.1);
});
