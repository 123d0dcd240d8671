import { api } from '@/core/server/client';
import { standinInTest } from '../inTests';
import type { Series } from './records';
import { seriesWith } from './series';

test.each([
  ['setup_info', { name: 'X' }],
  ['resp_add', { role: 'ka', user_id: 4 }],
  ['resp_del', { role: 'pm', user_id: 2 }],
  ['resp_auto', {}],
  ['rate_save', { rate: 1 }],
  ['close', {}],
])('%s is refused to the workshop', async (operation, body) => {
  const server = standinInTest('de');
  for (const account of server.state.users) account.must_change_pw = false;
  const series = seriesWith(server.state, 31) as Series;
  const before = structuredClone(series);
  await server.signIn('jonas');
  await expect(api(`/api/serial.php?a=${operation}&id=31`, body)).rejects.toThrow('Berechtigung');
  expect(series).toMatchObject({ ...before, closed: series.closed });
});
