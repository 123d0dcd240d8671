import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { buildApp } from '../e2e/build';
import { appFiles } from './appFiles';
import { listen } from './listen';
import { createStandin } from './server';
import { steelStore } from './steel/store';
import { PASSWORD } from './users/sample';

// npm start: the browser version of the app and the stand-in server, on one port.
// npm start -- --positions 20000: the same with a hall of that many parts.

const SOURCES = ['src', 'assets', 'app.json', 'app.config.js', 'babel.config.js', '.env', 'package-lock.json'];

function newest(path: string): number {
  const info = statSync(path, { throwIfNoEntry: false });
  if (!info?.isDirectory()) return info?.mtimeMs ?? 0;
  return Math.max(info.mtimeMs, ...readdirSync(path).map(name => newest(join(path, name))));
}

if (Math.max(...SOURCES.map(newest)) > newest('dist/index.html')) {
  console.log('Building the app …');
  buildApp({ out: 'dist' });
}

const { positions } = parseArgs({ options: { positions: { type: 'string' } } }).values;
const standin = createStandin();
if (positions) standin.state.steel = steelStore(Number(positions));

const port = Number(process.env.PORT ?? 8080);
listen(standin, appFiles('dist'), port).on('listening', () => {
  console.log(
    `\n  http://localhost:${port}\n\n  Sign in as markus (project manager) or selin (administrator), password ${PASSWORD}\n`,
  );
});
