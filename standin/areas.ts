import { readdirSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import type { Pages } from './protocol';

/**
 * An area adds its side of the server in a folder of its own, named like its folder in `src/features`; so may a part of
 * it, such as `quality/punch`. Nothing has to be listed anywhere:
 *
 *     standin/ncr/server.ts    export const pages: Pages = { '/api/ncr.php': { list, get, … } }
 *     standin/ncr/ncrs.ts      export const ncrs = store((state, pid: number) => …)
 *     standin/texts/ncr.ts     the server's texts whose keys begin with "ncr."
 *
 * The folder owns its records: other areas import `ncrs` and ask it, they keep no list of their own. What they need of
 * its actions and doesn't exist yet, they write there. Tests see and change the same records: `ncrs(server.state, 7)`.
 *
 * Many areas write to `users`, `history`, `customers`, `finance`, `people`, `tasks`, `meetings`, `claims` and
 * `notifications`; the heads of their files say what these offer.
 */
export function areas(): Record<string, Pages> {
  const files = readdirSync('standin', { recursive: true, encoding: 'utf8' }).filter(file =>
    file.endsWith('/server.ts'),
  );
  return Object.fromEntries(files.map(file => [dirname(file), require(resolve('standin', file)).pages]));
}
