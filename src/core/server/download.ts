import { fileIn, sizeOf, writeBytes } from '@/platform/files';
import { t } from '../texts';
import { NetError } from './request';
import { resume } from './signIn';
import { BASE } from './site';

/** Fetches any address with the session cookie; a lost session is renewed once and the request repeated. */
export async function fetchRenewed(
  url: string,
  isLost = (answer: Response) => answer.status === 401,
): Promise<Response> {
  const answer = await fetchOnce(url);
  return isLost(answer) && (await resume()) ? fetchOnce(url) : answer;
}

async function fetchOnce(url: string): Promise<Response> {
  try {
    return await fetch(url, { credentials: 'include' });
  } catch {
    throw new NetError(false);
  }
}

const KEPT = ['m4a', 'webm', 'ogg', 'mp3', 'wav'];

/** By the first fragment that the content type holds. */
const EXTENSIONS = { webm: 'webm', ogg: 'ogg', mpeg: 'mp3', wav: 'wav', jpeg: 'jpg', png: 'png', pdf: 'pdf' };

/** A voice message as a file in the cache folder, downloaded once. */
export async function fetchToCache(path: string, name: string): Promise<string> {
  for (const extension of KEPT) {
    const uri = fileIn('cache', `${name}.${extension}`);
    if (await sizeOf(uri)) return uri;
  }
  const answer = await fetchRenewed(BASE + path);
  if (answer.status === 404) throw new Error(t('Dosya artık sunucuda yok (7 günden eski olabilir).'));
  if (!answer.ok) throw new Error(t('Dosya alınamadı (HTTP {s}) — tekrar deneyin.', { s: answer.status }));
  const type = answer.headers.get('content-type')?.toLowerCase() ?? '';
  const [, extension = 'm4a'] = Object.entries(EXTENSIONS).find(([fragment]) => type.includes(fragment)) ?? [];
  const uri = fileIn('cache', `${name}.${extension}`);
  await writeBytes(uri, new Uint8Array(await answer.arrayBuffer()));
  return uri;
}
