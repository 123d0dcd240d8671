import { loadBase } from '@/steel/base';
import type { ProgressItem } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { isoPhaseApply, rozuveApply, send, sendings } from './sending';

const HALL = 7;
const LIST = { id: 'l1', name: 'Hall B', file_name: 'Hall B.xlsx', pos_count: 1, total_kg: 80 };
const POSITION = { id: 'p1', pos_no: '12', type_key: 'profil', qty: 1, weight_total_kg: 80 };

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('markus');
  server.received.length = 0;
});

const item: ProgressItem = {
  position_id: 'p1',
  step_key: 'iso_lief',
  pct: 100,
  done_at: null,
  work_date: '2030-05-06',
};
const sizes = (field: 'items' | 'position_ids') =>
  server.received.flatMap(({ body }) => (body as Record<string, unknown[]>)?.[field]?.length ?? []);

test('a half-done import goes on where it came to a halt', async () => {
  await loadBase(HALL);
  const data = { liste: LIST, positions: [POSITION], prog: new Array(900).fill(item) };
  server.fail('/api.php?action=steel_save_progress', 'broken');
  await expect(rozuveApply(HALL, data)).rejects.toThrow('HTTP 500');

  const waiting = sendings(HALL).read();
  expect(waiting).toMatchObject({ positions: 1, marks: 0, isOn: false });
  server.received.length = 0;
  if (waiting) await expect(send(HALL, waiting)).resolves.toMatchObject({ positions: 1, marks: 900, skipped: 0 });
  expect(sizes('items')).toEqual([400, 400, 100]);
  expect(sendings(HALL).read()).toBeNull();
  // No old base stands in the way of the new one.
  expect((await loadBase(HALL)).units).toMatchObject([{ label: '12', pct: { iso_lief: 100 } }]);
});

test('what the server leaves out is not counted as arrived', async () => {
  const stranger = { ...item, position_id: 'gone' };
  const sent = rozuveApply(HALL, { liste: LIST, positions: [POSITION], prog: [item, stranger] });
  await expect(sent).resolves.toMatchObject({ marks: 1, skipped: 1 });
});

test('phases go out one by one, 300 positions at a time', async () => {
  const change = Array.from({ length: 651 }, (_, i) => {
    const p = { id: `p${i}` };
    return { p, r: { pos: '', bereich: '', qty: 0, kg: 0, phase: i ? '2' : '3' } };
  });
  await expect(isoPhaseApply(HALL, change)).resolves.toMatchObject({ positions: 651 });
  expect(sizes('position_ids')).toEqual([1, 300, 300, 50]);
});
