import type { Context } from 'hono';
import { SCENES, type Scene } from '../photoBrowser/photos';
import { sendPicture } from '../photoBrowser/server';
import { type Env, refuse } from '../protocol';

/** Keeps what a phone uploads, and names it for the record that it belongs to. */
export async function keepPhotos(c: Context<Env>): Promise<string[]> {
  const sent = (await c.req.formData()).getAll('files[]');
  const photos = sent.filter((each): each is File => typeof each !== 'string');
  if (!photos.length) refuse('Dosya alınamadı — tekrar deneyin.');
  return photos.map(photo => `up-${c.var.state.files.push(photo)}`);
}

/** An uploaded photo, or a picture of the sample such as "se-12". */
export function sendPhoto(c: Context<Env>, name = '') {
  const [kind, number] = name.split('-');
  if (kind && kind in SCENES) return sendPicture(c, SCENES[kind as Scene]);
  const photo = c.var.state.files[Number(number) - 1];
  return kind === 'up' && photo
    ? c.body(photo.stream(), 200, { 'Content-Type': photo.type })
    : refuse('Bulunamadı.', 404);
}
