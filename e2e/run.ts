import { spawnSync } from 'node:child_process';
import { basename } from 'node:path';
import { parseArgs } from 'node:util';
import { filesIn } from './areas';
import { findChromium } from './browser';
import { appBuild } from './build';

// npm run journeys -- [name …] [--build=folder]
// Walks through the app as its users do, in a real browser at phone size. Journeys are all files named *.journey.ts,
// here or beside the code of an area; a journey that takes longer than LIMIT_MS has failed.

const LIMIT_MS = 300_000;

if (!findChromium()) {
  console.log('The browser journeys did NOT run: no Chromium on PATH, and none named in the setting CHROMIUM.');
  process.exit(process.env.CI ? 1 : 0);
}

const { values, positionals: wanted } = parseArgs({ allowPositionals: true, options: { build: { type: 'string' } } });
const all = ['e2e', 'src'].flatMap(folder => filesIn(folder, '.journey.ts'));
const journeys = all.filter(file => !wanted.length || wanted.some(name => basename(file).startsWith(name)));
if (!journeys.length) throw new Error(`No such journey. There are: ${all.join(', ')}`);

const limits = [`--test-timeout=${LIMIT_MS}`, '--test-concurrency=4', '--test-force-exit'];
const { status } = spawnSync('npx', ['tsx', '--test', ...limits, ...journeys], {
  env: { ...process.env, APP_BUILD: appBuild(values.build) },
  stdio: 'inherit',
});
process.exit(status ?? 1);
