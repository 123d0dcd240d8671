import { nextVersion, planFileError, splitPlanFiles } from './rules';

const LIMIT = 26_214_400;

test.each<[string, Parameters<typeof planFileError>[0], string]>([
  ['no file', null, 'zp.err.nofile'],
  ['the largest that may be', { name: 'Plan.PDF', size: LIMIT }, ''],
  ['a byte more', { name: 'Plan.pdf', size: LIMIT + 1 }, 'zp.err.big'],
  ['unknown size', { name: 'Plan Halle 3.xlsm' }, ''],
  ['another kind of sheet', { name: 'Plan.xlsb', size: 1 }, 'zp.err.type'],
  ['a program that looks like a plan', { name: 'Plan.pdf.exe', size: 1 }, 'zp.err.type'],
])('%s', (_, file, expected) => expect(planFileError(file)).toBe(expected));

const filesOf = (...versions: string[]) =>
  versions.map((version, id) => ({ id, version, name: '', created_by: '', created_at: '', size: 0 }));

test('the newest file makes its version the current one, however it sorts', () => {
  const { version, current, old } = splitPlanFiles(filesOf('2', '3', '2'));
  expect([version, current.map(({ id }) => id), old.map(({ id }) => id)]).toEqual(['2', [0, 2], [1]]);
  expect(splitPlanFiles([])).toEqual({ version: '', current: [], old: [] });
});

test.each([
  [[], '1'],
  [['2', '1', '1'], '3'],
  // The first one was deleted.
  [['3', '2'], '4'],
  [['4', '3', 'Stand Mai'], '5'],
])('after %p comes %s', (versions, next) => expect(nextVersion(filesOf(...versions))).toBe(next));
