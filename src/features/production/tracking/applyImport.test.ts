import { setLang } from '@/core/texts';
import type { ProgressBody } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { applyImport } from './applyImport';
import type { ImportChange } from './importForm';

const server = standinInTest();

beforeEach(async () => {
  server.received.length = 0;
  await server.signIn('selin');
  setLang('de');
});

const change = (more: Partial<ImportChange>): ImportChange => ({
  kind: 'group',
  id: 'g1',
  tok: 'group:g1',
  label: 'ST-1',
  sheet: 'İmalat',
  key: 'cat',
  name: 'Çatım',
  old: 0,
  new: 100,
  oldDate: '',
  drop: false,
  isNewer: false,
  ...more,
});

const bodies = () =>
  server.received.flatMap(({ path, body }) => (path.includes('steel_save') ? (body as ProgressBody) : []));

test.each<[string, Partial<ImportChange>, object]>([
  ['a finished step is finished today', { old: 40 }, { work_date: '2030-05-06', done_at: '2030-05-06' }],
  ['or on the day in its cell', { newDate: '2030-05-02' }, { work_date: '2030-05-02', done_at: '2030-05-02' }],
  ['one finished before keeps its day', { old: 99.6, oldDate: '2030-05-01' }, { work_date: '2030-05-01' }],
  ['one begun has none', { new: 60 }, { pct: 60, work_date: '2030-05-06', done_at: null }],
  [
    'one taken back says why',
    { old: 100, oldDate: '2030-05-01', new: 0, drop: true },
    { pct: 0, work_date: '2030-05-01', done_at: null, reason: 'Riss' },
  ],
])('%s', async (_case, more, item) => {
  await applyImport(7, { changes: [change(more)], token: 't1' }, 'Riss', '2030-05-06');
  const sent = { group_id: 'g1', step_key: 'cat', pct: 100, reason: '', base_pct: more.old ?? 0, ...item };
  expect(bodies()).toEqual([{ items: [sent], source: 'excel', token: 't1' }]);
});
