import { forgetKey, newKey } from '@/core/newKey';
import { api } from '@/core/server/client';

/**
 * Sends a new record. Sent once more because the answer was lost, it has the same name, and the server doesn't store it
 * twice; with other content it is another record. So it is with another `about`, for what the content doesn't name.
 */
export async function sendNew<T>(path: string, body: object, about?: unknown): Promise<T> {
  const reply = await api<T>(path, { ...body, client_key: newKey(path, [body, about]) });
  forgetKey(path);
  return reply;
}
