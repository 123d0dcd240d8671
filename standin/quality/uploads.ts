import type { Context } from 'hono';
import type { InspectionUploadReply } from '@/features/quality/records';
import { sendPhoto } from '../photoBrowser/uploads';
import { type Env, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { keepPhoto, nameOf } from './photos';
import { allowed } from './rights';
import { ownCheck, readable } from './start';

/** Keeps the photos of a request. What is none is left out, and said. */
async function received(c: Context<Env>, known: string[] = []) {
  const sent = (await c.req.formData()).getAll('files[]').filter((each): each is File => typeof each !== 'string');
  if (!sent.length) refuse('Dosya alınamadı — tekrar deneyin.');
  const images = sent.filter(({ type }) => type.startsWith('image/'));
  const tokens: string[] = [];
  for (const file of images) tokens.push(await keepPhoto(c.var.state, file, [...known, ...tokens]));
  const n = sent.length - images.length;
  const warning = n ? textIn(c.var.user.lang, 'in.no_image').replace('{n}', String(n)) : null;
  return { tokens: [...new Set(tokens)], warning };
}

/** `a=upload`: photos of a check, or of one of its items. They may come after its result. */
export async function upload(c: Context<Env>): Promise<InspectionUploadReply> {
  const { id, ckey, item: place } = c.req.query();
  const { check } = ownCheck(c, each => (ckey ? each.check.client_key === ckey : each.check.id === Number(id)));
  const item = place === undefined ? undefined : (check.checklist[Number(place)] ?? refuse('Bulunamadı.', 404));
  const ofItems = new Set(check.checklist.flatMap(({ photos }) => photos));
  const { tokens: added, warning } = await received(c, item?.photos ?? check.photos.filter(each => !ofItems.has(each)));
  if (item) item.photos = [...new Set([...item.photos, ...added])];
  check.photos = [...new Set([...check.photos, ...added])];
  return { photos: check.photos, added, warning };
}

/** `a=upload_lot`: photos for many checks that are still to be recorded. */
export async function uploadForMany(c: Context<Env>) {
  allowed(c.var.state, c.var.user, c.req.query('project'));
  const { tokens: files, warning } = await received(c);
  return { files, warning };
}

/** `a=photo` */
export function photo(c: Context<Env>) {
  const { id, f } = c.req.query();
  const { check } = readable(c, Number(id));
  return sendPhoto(c, nameOf(f), () => check.photos.map(nameOf));
}
