import { readBase64, sizeOf } from '@/platform/files';
import { api, upload } from '../server/client';
import { type ApiReply, HttpError } from '../server/request';
import { t } from '../texts';
import { dated } from './dated';
import type { OfflineItem, QueuedFile } from './records';
import { bodyOf } from './rules';

/** Sends the item's next operation. */
export async function sendNext({ ops, done, res, at }: OfflineItem): Promise<ApiReply> {
  const op = ops[done];
  if (!op) return {};
  if (!op.files) {
    const body = bodyOf(op, res);
    if (op.dated) body[op.dated] = dated(String(body[op.dated] ?? ''), at);
    return api(op.path, body);
  }
  const areHere = await Promise.all(op.files.map(isHere));
  if (areHere.includes(false)) throw new HttpError(t('Fotoğraf dosyası telefonda bulunamadı.'), 410);
  if (!op.files.some(({ field }) => field)) return upload(op.path, op.files);
  const body = bodyOf(op, res);
  for (const { uri, field = '', head = '' } of op.files) body[field] = head + (await readBase64(uri));
  return api(op.path, body);
}

/** Where the phone can't tell, the upload will. */
const isHere = ({ uri }: QueuedFile) =>
  sizeOf(uri).then(
    size => size !== null,
    () => true,
  );
