import { clientKey } from './clientKey';
import { isSame } from './isSame';
import { ownWork } from './session/ownWork';

const last = ownWork<{ content: unknown; key: string } | null>(null, 'key');

/**
 * The key of a new record that may have been stored though its request failed: sent once more with the same content, it
 * has the same one, until `forgetKey` says that it is through. The name is that of its form.
 */
export function newKey(name: string, content: unknown): string {
  const own = last(name);
  const sent = own.read();
  if (sent && isSame(sent.content, content)) return sent.key;
  const key = clientKey();
  // Not as text: a form that outlives the app has lost its photos, and so has this.
  own.write({ content, key });
  return key;
}

export const forgetKey = (name: string) => last(name).write(null);
