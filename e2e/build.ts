import { spawnSync } from 'node:child_process';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Builds the browser app, or the gallery whose pages lie in `gallery`; answers the folder with its files. */
export function buildApp({ out = mkdtempSync(join(tmpdir(), 'app-')), gallery = '' } = {}): string {
  const { status, stdout, stderr } = spawnSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', out], {
    env: { ...process.env, GALLERY: gallery, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    encoding: 'utf8',
  });
  if (status !== 0) throw new Error(`The browser build failed.\n${stdout}\n${stderr}`);
  return out;
}
