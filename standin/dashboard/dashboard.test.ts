import { api } from '@/core/server/client';
import type { ProjectOverview } from '@/features/dashboard/records';
import { standinInTest } from '../inTests';
import { PLAIN } from '../sample/projects';
import { setProjectScope } from '../setup/scope/scope';
import { freshState } from '../state';
import { areasOf } from './areaProgress';

test('an outside viewer reads on the overview only what his menu opens to him', async () => {
  const server = standinInTest();
  await server.signIn('markus');
  async function kinds() {
    const { recent } = await api<ProjectOverview>('/api/overview.php?a=get&pid=7');
    return [...new Set(recent?.items.map(({ kind }) => kind))].sort();
  }
  expect(await kinds()).toEqual(['comment', 'daily', 'delivery', 'insp', 'ship']);
  for (const user of server.state.users) user.role = 'viewer';
  expect(await kinds()).toEqual([]);
  const { speed, qual, buy, hse } = await api<Record<string, unknown>>('/api/overview.php?a=summary&pid=7');
  expect({ speed, qual, buy, hse }).toEqual({ speed: null, qual: null });
  for (const user of server.state.users) user.own = { inspections: 'r' };
  expect(await kinds()).toEqual(['insp']);
});

test('a project without a workshop has no progress there that the site could be ahead of', async () => {
  const server = standinInTest();
  setProjectScope(server.state, 7, 'site');
  await server.signIn('markus');
  const { kpi } = await api<ProjectOverview>('/api/overview.php?a=get&pid=7');
  expect(kpi).toMatchObject({ shop_pct: null, site_pct: expect.any(Number), site_ahead: false });
});

test('where the workshop has all the work, its plan is that of the project, also for what nobody has planned', () => {
  const { curves } = areasOf(freshState(), PLAIN);
  expect(curves.share).toEqual({ shop: 100, site: 0 });
  expect(curves.weeks.map(({ plan }) => plan.shop)).toEqual(curves.weeks.map(({ plan }) => plan.all));
});
