import { forgetKey, newKey } from '@/core/newKey';
import { api } from '@/core/server/client';

/**
 * Sends a new record. Sent once more because the answer was lost, it has the same name, and the server doesn't store it
 * twice; with other content it is another record. `form` says which form it is of: others may be sent while it waits.
 */
export async function sendNew<T>(path: string, body: object, form: string | number): Promise<T> {
  const name = `${path} ${form}`;
  const reply = await api<T>(path, { ...body, client_key: newKey(name, body) });
  forgetKey(name);
  return reply;
}
