import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import type { Context } from 'hono';
import { type Env, refuse } from '../protocol';
import { store } from '../store';
import { fileReply } from '../uploads';

type Stored = { name: string; bytes: () => Promise<Uint8Array<ArrayBuffer>> };

const from = (path: string) => async () => new Uint8Array(await readFile(path));

export const MILL_CERT = '31c0de31c0de0001';
export const DATA_SHEET = '31c0de31c0de0002';
export const PALLETS = '31c0de31c0de0003';

const PDF = { bytes: from('src/shared/files/fixtures/customer.pdf') };

const SAMPLE: [id: string, file: Stored][] = [
  [MILL_CERT, { name: 'Abnahmeprüfzeugnis 3.1 – Schmelze 4471-B.pdf', ...PDF }],
  [DATA_SHEET, { name: 'Blechliste Stützenfüße, Index B.pdf', ...PDF }],
  [PALLETS, { name: 'Anlieferung.webp', bytes: from('standin/photoBrowser/pictures/plates.webp') }],
];

/** By their id, which comes from their bytes: what is sent twice is there once. */
const files = store(() => new Map(SAMPLE));

export async function keepFiles(c: Context<Env>) {
  const sent = (await c.req.formData()).getAll('files[]').filter((each): each is File => typeof each !== 'string');
  if (!sent.length) refuse('p5.err.nofile');
  const kept = sent.map(async file => {
    const bytes = new Uint8Array(await file.arrayBuffer());
    const id = createHash('sha256').update(bytes).digest('hex').slice(0, 16);
    files(c.var.state).set(id, { name: file.name, bytes: async () => bytes });
    return { id };
  });
  return { ok: true, files: await Promise.all(kept) };
}

export async function sendFile(c: Context<Env>, id: string) {
  const file = files(c.var.state).get(id) ?? refuse('Dosya alınamadı — tekrar deneyin.', 404);
  return fileReply(c, file.name, await file.bytes());
}
