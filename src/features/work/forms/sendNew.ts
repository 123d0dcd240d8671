import { clientKey } from '@/core/clientKey';
import { api } from '@/core/server/client';
import { ownWork } from '@/core/session/ownWork';

const waiting = ownWork({ text: '', client_key: '' });

/**
 * Sends a new record. Sent once more because the answer was lost, it has the same name, and the server doesn't store it
 * twice; with other content it is another record. So it is with another `about`, for what the content doesn't name.
 */
export async function sendNew<T>(path: string, body: object, about?: unknown): Promise<T> {
  const last = waiting(path);
  const text = JSON.stringify([body, about]);
  if (last.read().text !== text) last.write({ text, client_key: clientKey() });
  const reply = await api<T>(path, { ...body, client_key: last.read().client_key });
  last.write({ text: '', client_key: '' });
  return reply;
}
