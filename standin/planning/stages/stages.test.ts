import { stagePlan } from '@/features/planning/stagePlan/plan';
import type { StageOverview, StagePartsReply, StageReply } from '@/features/planning/stages/records';
import { buildBase } from '@/steel/model';
import { readSteel, type SteelBaseReply } from '@/steel/records';
import { days, hoursOf } from '../../daily/days';
import { standinInTest } from '../../inTests';
import { HALL, PLAIN } from '../../sample/projects';
import { sum } from '../../sum';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest('de');
  await server.signIn('markus');
});

async function ask<T>(action: string, body?: object, pid = HALL): Promise<T> {
  const { api } = await import('@/core/server/client');
  return api(`/api/asamalar.php?a=${action}&pid=${pid}`, body);
}

test.each([HALL, PLAIN])('project %i: its stages have the figures of the stage plan and of the hours', async pid => {
  await server.signIn('selin');
  const { api } = await import('@/core/server/client');
  const base = buildBase(readSteel(await api<SteelBaseReply>(`/api.php?action=steel_get_all&pid=${pid}`)));
  const { stages, none, total } = await ask<StageOverview>('get', undefined, pid);
  const { rows } = await ask<StagePartsReply>('parts', undefined, pid);
  expect(rows).toHaveLength(base.units.length);
  const planned = stagePlan(base).stages;
  expect(stages.map(({ code }) => code)).toEqual(planned.map(({ code }) => code));
  planned.forEach(({ units, kg, hours, pct }, i) => {
    const stage = stages[i];
    expect(stage?.n).toBe(units.length);
    expect(stage?.kg).toBeCloseTo(kg);
    expect(stage?.plan).toBeCloseTo(hours);
    expect(stage?.pct).toBeCloseTo(pct);
  });
  expect(sum([...stages, none], stage => stage.n)).toBe(base.units.length);
  expect(sum([...stages, none], stage => stage.kg)).toBeCloseTo(sum(base.units, unit => unit.kg));
  expect(total.pct).toBeCloseTo(base.progress);
  expect(total.h).toBeCloseTo(sum(days(server.state, pid), hoursOf));
  expect(sum([...stages, none], stage => stage.h)).toBeCloseTo(Number(total.h));
  expect(sum(Object.values(none.why ?? {}), hours => hours)).toBeCloseTo(Number(none.h));
});

test('an assignment that changes nothing leaves the last one to be undone', async () => {
  const { rows } = await ask<StagePartsReply>('parts');
  const keys = rows.filter(row => row[9] === '1').map(([kind, id]) => `${kind}:${id}`);
  expect(await ask<StageReply>('assign', { keys, code: '2' })).toEqual({ n: keys.length });
  expect(await ask<StageReply>('assign', { keys, code: '2' })).toEqual({ n: 0 });
  const { last_op: op } = await ask<StageOverview>('get');
  expect(op).toMatchObject({ code: '2', n: keys.length });

  // A new code in between, and one part that somebody has moved on.
  const stage = { code: ' 2  b', name: 'Dach', start_date: '', end_date: '', color: '#274d7e' };
  const renamed = await ask<StageReply>('save', { stage: { ...stage, id: 2 } });
  expect(renamed).toMatchObject({ code: '2 b', old_code: '2' });
  await ask('assign', { keys: keys.slice(0, 1), code: '3' });
  const undone = { n: keys.length - 1, skip: 1 };
  expect(await ask<StageReply>('undo', { op: op?.id })).toEqual(undone);
  expect(await ask<StageReply>('undo', { op: op?.id })).toEqual(undone);
  const after = await ask<StagePartsReply>('parts');
  expect(after.rows.filter(row => row[9] === '1')).toHaveLength(keys.length - 1);
});
