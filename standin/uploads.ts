import { randomInt } from 'node:crypto';
import { extname } from 'node:path';
import type { Context } from 'hono';
import { type Env, refuse } from './protocol';
import type { Account, State } from './state';
import { store } from './store';

const OFFICE = 'application/vnd.openxmlformats-officedocument';

/** By their endings. All else, such as ".html", is bytes and nothing more. */
const TYPES: Record<string, string> = {
  '.pdf': 'application/pdf',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.gif': 'image/gif',
  '.heic': 'image/heic',
  '.csv': 'text/csv',
  '.txt': 'text/plain',
  '.xls': 'application/vnd.ms-excel',
  '.xlsx': `${OFFICE}.spreadsheetml.sheet`,
  '.docx': `${OFFICE}.wordprocessingml.document`,
  '.zip': 'application/zip',
};

/** What a file is, whatever type its sender has claimed. */
export const typeOf = (name: string) => TYPES[extname(name).toLowerCase()] ?? 'application/octet-stream';

/** The one way out for what somebody has uploaded: a file to save, which no browser runs as a page. */
export const fileReply = (c: Context, name: string, content: ReadableStream | Uint8Array<ArrayBuffer>) =>
  c.body(content, 200, {
    'Content-Type': typeOf(name),
    'Content-Disposition': `attachment; filename*=UTF-8''${encodeURIComponent(name)}`,
    'X-Content-Type-Options': 'nosniff',
  });

type Upload = { file: File; by?: Account['id'] };

const uploads = store(() => new Map<string, Upload>());

/** Keeps a file that records name, as "up-48213377105926": nobody finds the name by counting. */
export function keepUpload(state: State, file: File, by?: Account) {
  const name = `up-${randomInt(10 ** 13, 10 ** 14)}`;
  state.files.push(file);
  uploads(state).set(name, { file, by: by?.id });
  return name;
}

export const uploadOf = (state: State, name: string) => uploads(state).get(name)?.file;

/**
 * Sends an upload to whoever sees a record that has it: `seen` is what this user may read there. Until it is in a
 * record, only its sender has it.
 */
export function sendUpload(c: Context<Env>, name: string, seen: () => unknown) {
  const { state, user } = c.var;
  const { file, by } = uploads(state).get(name) ?? refuse('Bulunamadı.', 404);
  // Records name it in several ways, all with its number.
  const isSeen = by === user.id || JSON.stringify(seen()).includes(name.slice(3));
  return isSeen ? fileReply(c, file.name, file.stream()) : refuse('Bulunamadı.', 404);
}
