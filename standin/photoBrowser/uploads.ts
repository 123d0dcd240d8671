import { readFile } from 'node:fs/promises';
import type { Context } from 'hono';
import { type Env, refuse } from '../protocol';
import { keepUpload, sendUpload } from '../uploads';
import { SCENES, type Scene } from './photos';

/** Keeps what a phone uploads, and names it for the record that it belongs to. */
export async function keepPhotos(c: Context<Env>): Promise<string[]> {
  const sent = (await c.req.formData()).getAll('files[]');
  const photos = sent.filter((each): each is File => typeof each !== 'string');
  if (!photos.length) refuse('Dosya alınamadı — tekrar deneyin.');
  return photos.map(photo => keepUpload(c.var.state, photo, c.var.user));
}

/** An uploaded photo that `seen` has, as `sendUpload` wants it, or a picture of the sample such as "se-12". */
export async function sendPhoto(c: Context<Env>, name = '', seen: () => unknown) {
  const [kind] = name.split('-');
  if (kind === 'up') return sendUpload(c, name, seen);
  const scene = SCENES[kind as Scene] ?? refuse('Bulunamadı.', 404);
  const bytes = await readFile(`standin/photoBrowser/pictures/${scene}.webp`);
  return c.body(new Uint8Array(bytes), 200, {
    'Content-Type': 'image/webp',
    'Cache-Control': 'private, max-age=86400',
  });
}
