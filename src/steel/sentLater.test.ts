import { linesOf } from '@/core/offline/notices';
import { flush, offline, setUser, write } from '@/core/offline/queue';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../standin/inTests';
import { loadBase } from './base';
import { progressItem, progressOps } from './progress';
import './sentLater';

const HALL = 7;

test('progress that was entered without a connection shows once it is sent, and so does what was refused of it', async () => {
  const server = standinInTest();
  const me = await server.signIn('markus');
  setUser(me?.user.id);
  const before = await loadBase(HALL);
  const group = before.units.find(({ kind, done }) => kind === 'group' && !done);
  const position = before.units.find(({ kind, done }) => kind === 'pos' && !done);
  if (!group || !position) throw new Error('Nothing is left to do in the sample');
  const step_key = before.editable(position)[0]?.step_key ?? '';
  const day = { work_date: '2030-05-07' };

  server.isOffline = true;
  const items = [
    // Only quality staff may enter this one.
    progressItem(group, { step_key: 'kal', pct: 100 }, day),
    progressItem(position, { step_key, pct: 61 }, day),
  ];
  await write({ label: 'Tagesbericht', pid: HALL, ops: progressOps(HALL, items, 'app') });
  server.isOffline = false;
  await flush();
  setLang('de');

  const { pending, notices } = offline.read();
  const lines = notices.flatMap(({ notes }) => linesOf(notes));
  expect([pending, lines]).toEqual([[], [expect.stringMatching(/Qualitätsverantwortlicher.*: ST-\d+ · .*$/)]]);
  const after = await loadBase(HALL);
  expect(after.units.find(({ key }) => key === position.key)?.pct[step_key]).toBe(61);
});
