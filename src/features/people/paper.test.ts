/** @jest-environment node */
import { api } from '@/core/server/client';
import type { ReportModel } from '@/shared/report/records';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../standin/inTests';
import { people } from '../../../standin/people/people';

onPaper('80 people on paper', print => {
  test.each([
    ['pool', '/api/people.php?a=pool_doc', (ids: number[]) => ({ ids })],
    ['team', '/api/people.php?a=team_doc&pid=7', () => undefined],
  ])('%s', async (name, path, bodyOf) => {
    const server = standinInTest('de');
    const all = people(server.state);
    for (let id = 1000; all.length < 80; id++) {
      all.push({ ...structuredClone(all[id % 28] as (typeof all)[0]), person_id: id, worker_id: `w${id}` });
    }
    await server.signIn('markus');
    const { doc } = await api<{ doc: ReportModel }>(path, bodyOf(all.map(({ person_id }) => person_id)));
    const pages = await print(`people-${name}`, doc);
    expect(pages.length).toBeGreaterThan(1);
    expect(paperFaults(pages, ['Name'])).toEqual([]);
  });
});
