import type { MissingItem } from './records';
import { requestFor } from './rules';

const item: MissingItem = { id: 12, project_id: 7, label: 'HT-4', status: 'open' };
const long = 'x'.repeat(300);

test.each<[Partial<MissingItem>, object]>([
  [
    { descr: ' M24\n\tfehlen ', qty: 2.5 },
    { title: 'HT-4 · M24 fehlen', qty: 2.5, unit: 'adet', source_ref: 'fr:12' },
  ],
  [
    { descr: null, qty: 0, name: 'Treppenholm · UNP 200' },
    { title: 'HT-4 · Treppenholm · UNP 200', description: 'HT-4: ', qty: 0, unit: '' },
  ],
  [{ descr: long }, { title: `HT-4 · ${long.slice(0, 182)}…`, description: `HT-4: ${long}`, qty: null }],
  [{ descr: long.slice(0, 183) }, { title: `HT-4 · ${long.slice(0, 183)}` }],
])('what is missing becomes a request: %j', (reported, body) => {
  const request = requestFor({ ...item, ...reported });
  expect(request).toMatchObject({ path: '/api/purchasing.php?a=save&pid=7', body });
});
