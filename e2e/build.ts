import { spawnSync } from 'node:child_process';
import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/**
 * The folder with the browser app, or with the gallery whose pages lie in `gallery`. Each tool builds it anew, unless
 * `--build=folder` or the setting APP_BUILD names a folder: what was built there once is used until it is deleted.
 */
export function appBuild(kept = process.env.APP_BUILD, gallery = ''): string {
  if (kept) {
    const out = [kept, ...gallery.split('/')].filter(Boolean).join('-');
    return existsSync(join(out, 'index.html')) ? out : buildApp({ out, gallery });
  }
  const out = mkdtempSync(join(tmpdir(), 'app-'));
  process.on('exit', () => rmSync(out, { recursive: true, force: true }));
  return buildApp({ out, gallery });
}

export function buildApp({ out, gallery = '' }: { out: string; gallery?: string }): string {
  const { status, stdout, stderr } = spawnSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', out], {
    env: { ...process.env, GALLERY: gallery, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    encoding: 'utf8',
  });
  if (status !== 0) throw new Error(`The browser build failed.\n${stdout}\n${stderr}`);
  return out;
}
