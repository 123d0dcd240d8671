import { render } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { api } from '@/core/server/client';
import { standinInTest } from '../../../../standin/inTests';
import { passed } from '../../../../standin/management/risks/warnings';
import type { ManagementHost } from '../host';
import { type Block, readView } from '../records';
import { Blocks } from './Blocks';

const host = { state: {}, query: {} } as ManagementHost;

/** The same record without one of its lists and maps, for each of them. */
function gapsIn(record: object): object[] {
  return Object.entries(record).flatMap(([key, part]) => {
    if (typeof part !== 'object' || !part) return [];
    const put = (value: unknown) =>
      Array.isArray(record) ? record.with(Number(key), value) : { ...record, [key]: value };
    const own = Array.isArray(record) ? [] : [put(null)];
    return [...own, ...gapsIn(part).map(put)];
  });
}

test('whatever list or map the server leaves out of a block, the page stands', async () => {
  const server = standinInTest('de');
  await server.signIn('friederike');
  passed(server.state, 7).ncr = { at: today(), by: 'Selin', how: 'Erledigt', lv: 'y' };
  const blocks = new Map<string, Block>();
  for (const query of ['', 'tab=risk', 'tab=risk&p=7', 'tab=onlem', 'tab=kar', 'tab=kap', 'tab=done']) {
    const all = readView(await api(`/api/yonetim_view.php?${query}`)).blocks;
    for (const block of all.flatMap(each => [each, ...('kids' in each ? each.kids : [])])) blocks.set(block.t, block);
  }
  expect(blocks.size).toBe(24);
  for (const gap of [...blocks.values()].flatMap(gapsIn)) {
    render(<Blocks host={host} blocks={readView({ blocks: [gap] }).blocks} />).unmount();
  }
});
