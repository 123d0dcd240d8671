import { inspect } from 'node:util';
import { areas } from './areas';
import { standinInTest } from './inTests';

/** All records that the areas have made. */
const mockRecords: unknown[] = [];

jest.mock('./store', () => {
  const { store } = jest.requireActual<typeof import('./store')>('./store');
  const noted: typeof store = make =>
    store((...of) => {
      const records = make(...of);
      mockRecords.push(records);
      return records;
    });
  return { store: noted };
});

/** Whatever a link may name. */
const QUERY =
  'pid=7&id=1&n=1&no=1&rid=1&sid=31&firm=1&kw=7&yr=2030&ym=2030-05&date=2030-05-03&d=2030-05-03&area=shop&unit=B-204' +
  '&to=x&connect=gd&lang=de&status=closed&done=1&on=1&key=x&code=x&f=x&t=x&v=1';

test('no address changes anything by being opened', async () => {
  // Many want a body, and say so.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const server = standinInTest();
  await server.signIn('selin');
  const addresses = Object.values(areas()).flatMap(pages =>
    Object.entries(pages).flatMap(([page, does]) =>
      (typeof does === 'function' ? [''] : Object.keys(does)).map(name => `${page}?a=${name}&action=${name}&${QUERY}`),
    ),
  );
  async function openAll() {
    for (const address of addresses) await fetch(address).catch(() => {});
    const { projects, users, steel } = server.state;
    return [projects, users, steel, ...mockRecords].map(each => inspect(each, { depth: 12, maxArrayLength: null }));
  }
  const before = await openAll();
  const after = await openAll();
  expect(after.filter((text, place) => text !== before[place])).toEqual([]);
});
