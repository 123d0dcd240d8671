import { createHash } from 'node:crypto';
import type { State } from '../state';
import { store } from '../store';
import { keepUpload } from '../uploads';

// Photos are named by hexadecimal digits alone.
export const tokenOf = (name: string) => Buffer.from(name).toString('hex');

/** What other areas call it: "se-12", "up-3". */
export const nameOf = (token = '') => Buffer.from(token, 'hex').toString();

/** The fingerprints of uploads, by their token. */
const prints = store(() => new Map<string, string>());

/** Keeps a photo; one of the same bytes among the `known` is the same photo, sent twice. */
export async function keepPhoto(state: State, file: File, known: string[]) {
  const print = createHash('sha1')
    .update(new Uint8Array(await file.arrayBuffer()))
    .digest('hex');
  const same = known.find(token => prints(state).get(token) === print);
  if (same) return same;
  const token = tokenOf(keepUpload(state, file));
  prints(state).set(token, print);
  return token;
}
