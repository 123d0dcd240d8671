import { fileIn, type NextPiece, sizeOf, writeBytes, writePieces } from '@/platform/files';
import { fetchFile } from '@/platform/http';
import { messageOf } from '../messageOf';
import { t } from '../texts';
import { dispositionName } from './dispositionName';
import { StorageError, send } from './request';
import { checkTurn, inSession, signInTurn } from './signIn';
import { absUrl } from './site';

/** A file as the server sent it. */
export type Download = {
  /** 0 when the server sends the request on to another address. */
  status: number;
  ok: boolean;
  /** The content type without its parameters, in lower case. */
  type: string;
  /** The server's name for it; may be empty. */
  name: string;
  bytes: Uint8Array;
  /** Where it lay in the end. */
  url: string;
};

type Options = {
  /** In milliseconds, until the server answers and between two pieces of the file. */
  limit?: number;
  /** Takes the file from wherever the server sends the request on to. */
  isFollowed?: boolean;
  /** Whether this answer, instead of the file, means that the session is lost. */
  isLost?: (file: Download) => boolean;
  /** For files of any size: where to write this one as it comes in. Its `bytes` are empty then. */
  place?: (file: Download) => string | undefined;
};

/** Fetches a path of the server, with the session renewed once. Fails only when no answer comes, or the phone is full. */
export async function download(
  path: string,
  { limit = 120_000, isFollowed = false, isLost = ({ status }) => status === 401, place }: Options = {},
): Promise<Download> {
  const asked = signInTurn();
  const url = absUrl(path);

  async function read(answer: Response, more: () => void): Promise<Download> {
    const type = answer.headers.get('content-type')?.replace(/;.*/, '').trim().toLowerCase() ?? '';
    const name = dispositionName(answer.headers.get('content-disposition'));
    const file = { status: answer.status, ok: answer.ok, type, name, bytes: NOTHING, url: answer.url || url };
    const uri = place?.(file);
    if (uri) await writeAnswer(uri, answer, more);
    else file.bytes = new Uint8Array(await answer.arrayBuffer());
    return isFollowed || placeOf(file.url) === placeOf(url) ? file : { ...file, status: 0, ok: false };
  }

  const fetchOnce = () => {
    checkTurn(asked);
    return send(url, { redirect: isFollowed ? 'follow' : 'manual' }, limit, read, fetchFile);
  };
  return inSession(fetchOnce, isLost);
}

const NOTHING = new Uint8Array();

async function writeAnswer(uri: string, { body }: Response, more: () => void) {
  const pieces = body?.getReader();
  let isLineGone = false;
  const next: NextPiece = async () => {
    isLineGone = true;
    const piece = await pieces?.read();
    isLineGone = false;
    more();
    return piece?.value;
  };
  try {
    await writePieces(uri, next);
  } catch (error) {
    throw isLineGone ? error : new StorageError(messageOf(error));
  }
}

/** The phone follows all by itself: there, only the address tells. */
const placeOf = (url: string) => url.replace(/[?#].*/, '').toLowerCase();

/** The folder in the cache for all that is fetched for the user, emptied when he signs out. */
export const FETCHED = 'tavik-docs';

const KEPT = ['m4a', 'webm', 'ogg', 'mp3', 'wav'];

/** By the first fragment that the content type holds. */
const EXTENSIONS = { webm: 'webm', ogg: 'ogg', mpeg: 'mp3', wav: 'wav', jpeg: 'jpg', png: 'png', pdf: 'pdf' };

/** A voice message as a file in the cache folder, downloaded once. */
export async function fetchToCache(path: string, name: string): Promise<string> {
  for (const extension of KEPT) {
    const uri = fileIn('cache', FETCHED, `${name}.${extension}`);
    if (await sizeOf(uri)) return uri;
  }
  const { status, ok, type, bytes } = await download(path);
  if (status === 404) throw new Error(t('Dosya artık sunucuda yok (7 günden eski olabilir).'));
  if (!ok) throw new Error(t('Dosya alınamadı (HTTP {s}) — tekrar deneyin.', { s: status }));
  const [, extension = 'm4a'] = Object.entries(EXTENSIONS).find(([fragment]) => type.includes(fragment)) ?? [];
  const uri = fileIn('cache', FETCHED, `${name}.${extension}`);
  await writeBytes(uri, bytes);
  return uri;
}
