import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../../standin/inTests';
import { emptyWorkFilters, workFilters, workLogQuery } from './filters';
import type { WorkLogEntry } from './records';
import { workLogValues } from './values';

beforeAll(async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  setLang('de');
  await loadWebDict(['hg.', 'common.']);
});

test.each([
  [null, {}],
  ['2030', {}],
  [
    { from: '2024-1-5', to: '2024-01-05', who: 7, step: 'weld', area: 'moon' },
    { to: '2024-01-05', step: 'weld' },
  ],
  [
    { from: 5, who: 'Çağla', area: 'site', more: 'x' },
    { who: 'Çağla', area: 'site' },
  ],
])('of the kept filters %j these are used: %j', (kept, used) => {
  expect(workFilters(kept)).toEqual({ ...emptyWorkFilters(), ...used });
});

test('a name with special characters stays one parameter, and there is no page before the first', () => {
  const path = workLogQuery(7, { ...emptyWorkFilters(), who: 'A & B=C' }, Number.NaN);
  expect(path).toBe('/api/work.php?a=log&pid=7&from=&to=&who=A%20%26%20B%3DC&step=&area=&page=1');
});

const entry: WorkLogEntry = {
  id: 1,
  no: 'ST-8',
  step: 'Schweißen',
  old: 12.5,
  new: 99.96,
  at: '2024-05-06 14:30',
  day: '2024-05-06',
  kg: 1234.56,
  area: 'site',
};

test.each<[Partial<WorkLogEntry>, Partial<ReturnType<typeof workLogValues>>]>([
  [{}, { part: 'ST-8', before: '12,5 %', after: '100 %', at: '06.05.2024 14:30', day: '', kg: '+1.234,6 kg' }],
  [
    { day: '2024-05-03', kg: -12 },
    { day: 'Für den 03.05.2024', kg: '−12,0 kg', noCount: '' },
  ],
  [
    { gone: true, at: null, kg: 0 },
    { part: 'Gelöschtes Teil', at: '—', kg: '0,0 kg' },
  ],
  [
    { kg: null, area: 'moon' },
    { kg: 'zählt nicht', area: '' },
  ],
])('an entry with %j', (change, shown) => {
  expect(workLogValues({ ...entry, ...change })).toMatchObject(shown);
});
