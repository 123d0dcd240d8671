import { clientKey } from './clientKey';
import { ownWork } from './session/ownWork';

const last = ownWork({ text: '', key: '' }, 'key');

/**
 * The key of a new record that may have been stored though its request failed: sent once more with the same content, it
 * has the same one, until `forgetKey` says that it is through. The name is that of its form.
 */
export function newKey(name: string, content: unknown): string {
  const own = last(name);
  const text = JSON.stringify(content);
  if (own.read().text !== text) own.write({ text, key: clientKey() });
  return own.read().key;
}

export const forgetKey = (name: string) => last(name).write({ text: '', key: '' });
