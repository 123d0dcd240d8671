import { readInRuns } from './longReply';

const NOTES = ['', 'a},{"b', '},"', '],"x":[{', '"},{"id":1},', 'Çelik \\', '\u0000run 0'];
const rows = (length: number) =>
  Array.from({ length }, (_, id) => ({
    id: `p${id}`,
    note: NOTES[id % NOTES.length],
    parts: [{ no: id }, { no: null }],
  }));
const flat = (length: number) => rows(length).map(({ parts, ...row }) => ({ ...row, kg: parts.length, done: null }));
const mapOf = <T>(list: T[]) => Object.fromEntries(list.map((row, place) => [`p${place}`, row]));

test.each<[string, unknown]>([
  ['lists and maps', { ok: 1, positions: flat(9000), left: null, progress: mapOf(flat(9000)), last: [1, 'a', {}] }],
  ['records in records', { positions: rows(15_000), items: mapOf([flat(20), flat(9000), flat(20)]), error: '' }],
  ['a long text', { text: '},{"a":1},"b":'.repeat(100_000), list: [] }],
  ['a list alone', flat(25_000)],
])('a long reply reads as it would in one piece: %s', async (_, reply) => {
  const text = JSON.stringify(reply);
  expect(text.length).toBeGreaterThan(1_000_000);
  expect((await readInRuns(text)) ?? JSON.parse(text)).toEqual(reply);
});

test('lists of records are read in runs, and what is broken off is nothing', async () => {
  const text = JSON.stringify({ positions: flat(20_000) });
  expect(await readInRuns(text)).toBeDefined();
  expect(await readInRuns(text.slice(0, -1))).toBeUndefined();
  expect(await readInRuns('{}')).toBeUndefined();
});
