import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { Hono } from 'hono';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
};

/** The files of a browser build. An address without a file of its own is a screen and gets the one page. */
export function appFiles(folder: string) {
  return new Hono().get('*', async c => {
    const path = normalize(decodeURIComponent(c.req.path));
    const file = await readFile(join(folder, path)).catch(() => null);
    if (!file && extname(path)) return c.notFound();
    const type = file ? (TYPES[extname(path)] ?? 'application/octet-stream') : 'text/html; charset=utf-8';
    return c.body(new Uint8Array(file ?? (await readFile(join(folder, 'index.html')))), 200, { 'Content-Type': type });
  });
}
