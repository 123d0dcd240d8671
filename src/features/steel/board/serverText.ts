import { wt } from '@/core/server/webDict';

/** The server's text of a key, or ours: where it has none, it may answer with the key. */
export function serverText(key: string, ours: string): string {
  const text = wt(key);
  return text && text !== key ? text : ours;
}
