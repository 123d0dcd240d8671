import { spawnSync } from 'node:child_process';
import { readdirSync, rmSync } from 'node:fs';
import { findChromium } from './browser';
import { buildApp } from './build';

// npm run journeys [name …]: walks through the app as its users do, in a real browser at phone size.

if (!findChromium()) {
  console.log('The browser journeys did NOT run: no Chromium on PATH, and none named in the setting CHROMIUM.');
  process.exit(process.env.CI ? 1 : 0);
}

const wanted = process.argv.slice(2);
const journeys = readdirSync('e2e')
  .filter(file => file.endsWith('.journey.ts') && (!wanted.length || wanted.some(name => file.startsWith(name))))
  .map(file => `e2e/${file}`);

const build = buildApp();
const { status } = spawnSync('npx', ['tsx', '--test', ...journeys], {
  env: { ...process.env, APP_BUILD: build },
  stdio: 'inherit',
});
rmSync(build, { recursive: true, force: true });
process.exit(status ?? 1);
