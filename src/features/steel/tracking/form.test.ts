import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setLang } from '@/core/texts';
import { loadXlsx } from '@/platform/xlsx';
import { pickWorkbook } from '@/shared/files/pickWorkbook';
import { readWorkbook } from '@/shared/files/readWorkbook';
import { standinInTest } from '../../../../standin/inTests';
import { record } from '../../../../standin/steel/marks';
import { loadBase } from '../base';
import type { SteelBaseReply } from '../records';
import type { TrackingSnapshot } from '../screenRecords';
import { downloadXlsx } from './exportForm';
import { PROJECT } from './fixtures/project';
import { parseWb } from './importForm';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');

const server = standinInTest();

beforeEach(async () => {
  disk.clear();
  await server.signIn('selin');
  setLang('tr');
});

/** The form as its reader gets it, and what the server keeps of it. */
async function exported(pid: number, reply: SteelBaseReply) {
  const result = await downloadXlsx(pid, reply);
  picker.files = [{ uri: [...disk.keys()].at(-1) ?? '', name: result.name }];
  const file = await pickWorkbook();
  if (!file) throw new Error('No file');
  return { ...result, file, snapshot: server.received.at(-1)?.body as TrackingSnapshot };
}

const fixture = async (path: string) => ({
  fileName: path,
  sheets: await readWorkbook(new Uint8Array(readFileSync(join(__dirname, path)))),
});

test('the whole sample comes back untouched and changes nothing', async () => {
  // Values that a cell can't hold, or could mistake for something else.
  for (const [i, pct] of [0.004, 0.5, 1, 1.004, 33.335, 66.666666, 99.99, 120].entries()) {
    const change = { step_key: 'cat', pct, done_at: null, work_date: '2030-05-06', changed_at: '2030-05-06 10:00' };
    record(server.state.steel(7), 'group', `g${i + 1}`, change);
  }
  for (const pid of [7, 12, 3]) {
    const { raw, units } = await loadBase(pid);
    const { file, snapshot, rows } = await exported(pid, raw);
    const filled = Object.values(snapshot.payload).filter(pct => Number(pct) > 0).length;
    expect([rows, snapshot.row_count]).toEqual([units.length, units.length]);
    expect(parseWb(pid, raw, file)).toEqual({
      fileName: file.fileName,
      token: snapshot.token,
      changes: [],
      unchanged: filled,
      unknown: 0,
      problems: 0,
      unread: [],
    });
  }
});

test('the form has a row for each part and a column for each step', async () => {
  const { file, snapshot, ...result } = await exported(7, PROJECT);
  expect(result).toMatchObject({ rows: 4, steps: 7 });
  const [shop, site, meta] = file.sheets;
  expect([shop?.name, ...(shop?.rows.slice(4) ?? [])]).toEqual([]);
  expect([site?.name, ...(site?.rows.slice(4) ?? [])]).toEqual([]);
  expect(meta).toEqual([]);
  expect(snapshot).toEqual([]);
});
